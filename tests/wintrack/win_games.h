#pragma once

#include "link/home_data.h"
#include "server/core/events.h"
#include "support/walk.h"

/** On the server; the game hears of it with its next home data. */
inline void winGames(Walk& walk, int count)
{
    for (int game = 0; game < count; ++game) // not played out, so that nothing else pays for them
        walk.server().tell(
            GameFinished { .player = walk.record().id(), .kind = GameKind::Ladder, .result = "win", .playedOut = false });
}
