#include "data/server_clock.h"
#include "goldennights/golden_nights.h"
#include "menu/menu_ui_manager.h"
#include "support/walk.h"

#include <QQuickItem>

static void openTheEvents(Walk& walk)
{
    walk.tap("events");
    walk.the<MenuUIManager>().hideHint();
}

WALK(goldenNightsAreClosedUntilTheirHourComes)
{
    walk.start({ .language = Language::Local });
    openTheEvents(walk);
    walk.see("goldenNights");
    walk.picture("row");
    walk.tap("goldenNights");
    walk.see("golden_nights_timer_title");
    walk.picture("closed");
    walk.back();

    const GoldenNights& nights = walk.the<GoldenNights>();
    const qint64 opening = nights.property("endTime").toDateTime().toMSecsSinceEpoch();
    for (const auto& [hours, isOpen] : { std::pair(0, true), std::pair(4, false), std::pair(49, true) }) {
        walk.the<ServerClock>().setServerClock(opening + hours * qint64(3600'000));
        walk.pass(0.1);
        QCOMPARE(nights.getGoldenNightState(), isOpen);
    }
}

WALK(aGoldenNightsTableFindsNobodyAndCostsNothing)
{
    walk.server().options.set("golden-nights");
    walk.start();
    walk.give("gem", 200 - walk.record().amount("gem"));
    openTheEvents(walk);
    walk.tap("goldenNights");
    walk.see("table1");
    walk.picture("tables");
    QVERIFY(!walk.find("table3"));

    walk.tap("table1"); // with the free ticket
    walk.see("secondsLeft");
    walk.picture("search");
    walk.tap("leave");
    walk.gone("goldenNightsMatch");

    walk.tap("table2");
    walk.picture("no tickets");
    walk.tap("yes");
    walk.see("secondsLeft");
    walk.pass(58);
    walk.see("not_found_opponent");
    walk.tap("ok");
    QCOMPARE(walk.record().amount("gem"), 200);

    walk.tap("tickets");
    walk.tap("realtime_ticket");
    walk.tap("yes");
    walk.see("reward");
    walk.pass(1);
    walk.picture("bought");
    walk.clearTheWay();
    openTheEvents(walk);
    walk.tap("goldenNights");
    walk.see("table2");
    QVERIFY(walk.see("tickets").property("held").toInt() > 0); // the three packs bear one name
    QVERIFY(walk.record().amount("gem") < 200);
}
