#pragma once

#include "server/core/events.h"

class PlayerRecord;

// What all free games share. Each kind lists its own records in the login ("free_physical_games", "free_deck_grid_games",
// "freeRealtimeGameTables") and its unfinished games, and takes a request without a tournament for a free game.

/** If not, the request is refused with "free_game_is_not_active". */
bool isFreeGameOn(GameKind kind);

/** A free solo game was played to its end. Gives the reply's "show_ad". */
bool countFreeGame(PlayerRecord& player);
