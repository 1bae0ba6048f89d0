#pragma once

#include "walk.h"

#include <QHash>

/** By message, the keys that a server may leave out, wherever in the message they stand. */
using OptionalKeys = QHash<QString, QStringList>;

/**
 * Takes a walk once more without these keys. The local server sends more than it must, and another one may not.
 *
 *     LEAST_REPLIES(buysGems, { "BuyFromShop", { "title" } }, { "HomeData", { "offers", "label" } });
 */
#define LEAST_REPLIES(walk, ...)                                                                                            \
    static const bool walk##IsKnownWithout = addLeastReplies(#walk, walk, OptionalKeys { __VA_ARGS__ })

bool addLeastReplies(const QString& walk, const std::function<void(Walk&)>& steps, const OptionalKeys& optional,
    Walk::Line = Walk::Line::current());
