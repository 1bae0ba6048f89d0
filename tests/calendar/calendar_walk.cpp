#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "support/least_replies.h"
#include "support/sight.h"
#include "tournaments/tournament_games.h"

#include <QQuickItem>

/** Closes what comes before it. */
static void seeTheCalendar(Walk& walk)
{
    walk.until([&] { return walk.sees("calendar_title") || walk.sees("ok"); });
    if (walk.sees("ok")) walk.tap("ok");
    walk.see("calendar_title");
}

/** A week later: it waits for whoever comes seldom. */
static void meetTheCalendar(Walk& walk)
{
    walk.restart(7 * 24);
    seeTheCalendar(walk);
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
    walk.back(); // closes what the gift holds, not the calendar
    walk.tap("close");
    walk.pass(3);
    QCOMPARE(walk.the<UserData>().gem(), gems + 5);

    walk.restart(); // once a day
    walk.see("menu");
    walk.pass(3);
    QVERIFY(!walk.the<DialogManager>().hasAny());

    meetTheCalendar(walk);
    walk.tap("calendarSheet"); // nobody has to wait for its leaves
    walk.pass(0.1);
    QCOMPARE(walk.found("day7").scale(), 1);
    walk.pass(1.5);
    QVERIFY(walk.sees("reward"));
    walk.clearTheWay();
    QCOMPARE(walk.record().amount("ticket"), tickets + 1);

    meetTheCalendar(walk);
    const QPoint finger = Sight::middleOf(walk.found("calendar_title")).toPoint();
    QTest::mousePress(&walk.window(), Qt::LeftButton, {}, finger);
    walk.back(); // neither the day's reward nor the month's gift is lost
    QTest::mouseRelease(&walk.window(), Qt::LeftButton, {}, finger); // on a calendar that is on its way out
    walk.see("reward");
    walk.tap("ok");
    walk.tap("open");
    walk.see("reward");
    walk.clearTheWay();
    walk.pass(3);
    QCOMPARE(walk.the<UserData>().gem(), gems + 25);
    QCOMPARE(walk.record().amount("gem"), gems + 25);
    QCOMPARE(walk.the<UserResourceManager>().diceToken->amount(), walk.record().amount("diceToken"));

    walk.server().situations.lost = { "RC_Collect" };
    meetTheCalendar(walk);
    walk.see("toast"); // else it would go without a word
}
LEAST_REPLIES(threeDaysOfTheCalendar, { "UserData", { "collected_month_rewards" } });

WALK(whoeverNeverClosesTheGameIsGreetedToo)
{
    walk.start();
    walk.skipHours(17);
    walk.the<TournamentGames>().currentTournamentId = 116;
    walk.the<Loading>().loadScene("Menu"); // as after a match in that deck grid
    walk.see("enter");
    walk.back();
    seeTheCalendar(walk);
    walk.clearTheWay();

    walk.skipHours(43); // in the menu. What runs now was announced after the login
    walk.pass(5);
    walk.the<RouteManager>().open("Menu/PhysicalTournament");
    seeTheCalendar(walk);
    walk.clearTheWay();
    walk.the<RouteManager>().open("Menu/PhysicalTournament");
    walk.see("enter");
}

namespace {

/** As the server keeps it, of a player who has collected six days. */
struct SixCalendarDays {
    static constexpr auto key = "calendar";

    qint64 collected = 1, monthBegan = -4;
    int weekDay = 7;

    template <class Fields> void fields(Fields& field)
    {
        field("collected", collected);
        field("month_began", monthBegan);
        field("week_day", weekDay);
    }
};

}

WALK(theSeventhDayTurnsTheWeekAndLeavesAReminder)
{
    walk.start({ .language = Language::Local, .height = 1920 });
    walk.record().save(SixCalendarDays());
    QVERIFY(!walk.the<Preferences>().has("CalendarReward"));
    meetTheCalendar(walk);
    const auto isInView = [&](const char* day) {
        const double x = walk.find(day)->mapToItem(walk.find("calendarSheet"), QPointF()).x();
        return x >= 0 && x < walk.found("calendarSheet").width();
    };
    walk.pass(2);
    walk.picture("seventh day");
    QVERIFY(isInView("day7"));
    QVERIFY(walk.the<Preferences>().has("CalendarReward"));

    walk.tap("reward > next");
    walk.pass(2); // a card takes no tap while it comes in
    walk.tap("reward > ok");
    walk.see("close");
    walk.picture("second week");
    QVERIFY(isInView("day8") && isInView("day14"));

    walk.record().save(SixCalendarDays()); // four weeks later there are tickets in the place of the cover
    const int tickets = walk.record().amount("ticket");
    meetTheCalendar(walk);
    walk.until([&] { return walk.record().amount("ticket") == tickets + 3; });
}
