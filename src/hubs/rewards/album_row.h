/*
 * Flattens an album into a map of four values that views read by key.
 */
#pragma once

#include "data/dice_collection.h"

#include <QVariantMap>

/** What an `AlbumItem` shows. */
inline QVariantMap albumRow(const AlbumClass& album)
{
    return { { "id", album.id }, { "name", album.name }, { "owned", album.unlockedMastersCount },
        { "count", album.diceMasterCount } };
}
