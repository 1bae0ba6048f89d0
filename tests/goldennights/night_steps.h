#pragma once

#include "menu/menu_ui_manager.h"
#include "support/walk.h"

inline void openTheEvents(Walk& walk)
{
    walk.tap("events");
    walk.the<MenuUIManager>().hideHint();
}

inline void reachTheNightTables(Walk& walk)
{
    walk.server().moveOn(std::chrono::hours(6)); // from noon
    walk.start();
    walk.give("gem", 200 - walk.record().amount("gem"));
    openTheEvents(walk);
    walk.tap("goldenNights");
    walk.see("table1");
}
