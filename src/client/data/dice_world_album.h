#pragma once

#include "dice_collection.h"

/** The album of the dice world's masters, as its map has heard of it last. The address "Album/DiceWorld" opens it. */
struct DiceWorldAlbum {
    static constexpr char route[] = "Album/DiceWorld";

    std::optional<AlbumClass> album;
};
