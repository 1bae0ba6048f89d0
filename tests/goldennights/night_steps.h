#pragma once

#include "menu/menu_ui_manager.h"
#include "support/walk.h"

inline void openTheEvents(Walk& walk)
{
    walk.tap("events");
    walk.the<MenuUIManager>().hideHint();
}

/** To that hour of the next day, where the server stands. */
inline void waitUntil(Walk& walk, int hour)
{
    Server& server = walk.server();
    const QDateTime tomorrow(server.today().addDays(1), QTime(hour, 0));
    server.moveOn(std::chrono::milliseconds(tomorrow.toMSecsSinceEpoch() - server.now()));
}

inline void reachTheNightTables(Walk& walk)
{
    waitUntil(walk, 18);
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
