#pragma once

#include "player_record.h"

/** The part of a folder's file that is in this language, or else in English, and which "language" it is:
 * `wordsIn("Turkish", "external/page")`. */
ServerObjectMap wordsIn(const QString& language, const QString& file);

/** The same, in the language in which the player plays. */
ServerObjectMap wordsFor(const PlayerRecord& player, const QString& file);
QString languageOf(const PlayerRecord& player);
