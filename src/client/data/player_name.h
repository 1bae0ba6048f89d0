#pragma once

#include <QString>

/** A player's name as it was meant: what is pasted may have breaks, and an Arabic keyboard has digits that no name has. */
QString typedName(const QString& typed);

/** Up to three words, or two and a number, like the names that the game itself gives. */
bool isPlayerName(const QString& name);
