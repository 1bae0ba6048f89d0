#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "support/walk.h"

/** Closes what comes before it. */
static void meetTheCalendar(Walk& walk)
{
    walk.restart(24);
    walk.until([&] { return walk.sees("calendar_title") || walk.sees("ok"); });
    if (walk.sees("ok")) walk.tap("ok");
    walk.see("calendar_title");
}

WALK(threeDaysOfTheCalendar)
{
    walk.start({ .height = 1920 });
    const int gems = walk.record().amount("gem"), tickets = walk.record().amount("ticket");

    meetTheCalendar(walk);
    walk.see("reward");
    walk.tap("ok");
    walk.tap("monthGift1");
    walk.see("close");
    walk.picture("first day");
    walk.tap("close");
    walk.pass(3);
    QCOMPARE(walk.the<UserData>().gem(), gems + 5);

    walk.restart(); // once a day
    walk.see("menu");
    walk.pass(3);
    QVERIFY(!walk.the<DialogManager>().hasAny());

    meetTheCalendar(walk);
    walk.see("reward");
    walk.clearTheWay();
    QCOMPARE(walk.record().amount("ticket"), tickets + 1);

    meetTheCalendar(walk);
    walk.back(); // neither the day's reward nor the month's gift is lost
    walk.see("reward");
    walk.tap("ok");
    walk.tap("open");
    walk.see("reward");
    walk.clearTheWay();
    walk.pass(3);
    QCOMPARE(walk.the<UserData>().gem(), gems + 25);
    QCOMPARE(walk.record().amount("gem"), gems + 25);
    QCOMPARE(walk.the<UserData>().diceToken(), walk.record().amount("diceToken"));
}
