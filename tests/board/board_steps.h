#pragma once

#include "menu/race_presence.h"
#include "server/features/board/board_host.h"
#include "support/walk.h"

#include <QQuickItem>

inline BoardHost& boardHost(Walk& walk)
{
    return walk.server().the<BoardHost>();
}

/** From the menu, where a race would hide the icon. */
inline void tapTheBoardIcon(Walk& walk)
{
    walk.the<RacePresence>().setOn(false);
    walk.tap("boardEvent");
}

inline void enterTheBoard(Walk& walk)
{
    tapTheBoardIcon(walk);
    walk.tap("board panel > play");
    walk.until([&] { return walk.find("own piece"); });
    walk.clearTheWay();
}

/** A veteran on the first cell, among rivals who don't move. */
inline void startOnTheBoard(Walk& walk)
{
    walk.start({ .veteran = true });
    boardHost(walk).rivalsRest = true;
    enterTheBoard(walk);
}

inline void throwDice(Walk& walk, int first, int second)
{
    boardHost(walk).loadedDice = { first, second };
    walk.tap("roll");
}
