#pragma once

#include "kit/route_manager.h"
#include "support/walk.h"

/** With gems and tickets, but without the golden ticket that would pay for all. */
inline void reachTheDuelTables(Walk& walk, const Walk::Player& player = {})
{
    walk.start(player);
    walk.give("gem", 200 - walk.record().amount("gem"));
    walk.give("ticket", 3 - walk.record().amount("ticket"));
    walk.the<RouteManager>().open("Menu/PlayGame");
    walk.see("playGame > close"); // however many games it lists
    walk.tap("playGame > thunder_arena");
    walk.tap("enter");
    walk.see("table0");
}

inline void reachADuelTurn(Walk& walk)
{
    reachTheDuelTables(walk);
    walk.tap("table0");
    walk.tap("tutorial next");
    walk.see("roll");
}
