#pragma once

#include "menu/menu_ui_manager.h"
#include "support/time_of_day.h"
#include "support/walk.h"

inline void openTheEvents(Walk& walk)
{
    walk.tap("events");
    walk.the<MenuUIManager>().hideHint();
}

inline void reachTheNightTables(Walk& walk)
{
    waitUntil(walk.server(), 18);
    walk.start();
    walk.give("gem", 200 - walk.record().amount("gem"));
    openTheEvents(walk);
    walk.tap("goldenNights");
    walk.see("table1");
}

/** Against a scripted rival. */
inline void loseAtNight(Walk& walk)
{
    reachTheNightTables(walk);
    walk.tap("table1"); // with the free ticket
    walk.tap("tutorial next");
    walk.see("roll");
    walk.back();
    walk.tap("yes");
    walk.see("revenge");
}
