#include "data/server_clock.h"
#include "data/user_data.h"
#include "duel/realtime_game_request_handler.h"
#include "goldennights/golden_nights.h"
#include "match/match.h"
#include "night_steps.h"
#include "server/features/duel/duel.h"
#include "support/fault_table.h"
#include "support/least_replies.h"
#include "support/second_player.h"

#include <QQuickItem>

WALK(goldenNightsAreClosedUntilTheirHourComes)
{
    waitUntil(walk.server(), 12);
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

    walk.server().options.set("golden-nights");
    walk.restart();
    walk.clearTheWay();
    openTheEvents(walk);
    walk.tap("goldenNights");
    walk.see("table1");
}

static void changeTheDuel(Walk& walk, const std::function<void(RunningDuel&)>& change)
{
    PlayerRecord host = walk.server().record(walk.record().load<DuelSeat>().host);
    auto duel = host.load<RunningDuel>();
    change(duel);
    host.save(duel);
}

WALK(aGoldenNightIsWonAndPlayedAgainForGems)
{
    reachTheNightTables(walk);
    const int me = walk.record().id();
    walk.picture("tables");
    QVERIFY(!walk.find("table3"));
    walk.tap("table1"); // with the free ticket
    walk.tap("tutorial next");
    QCOMPARE(walk.the<UserData>().gem(), 200);
    for (int rule = 0; rule < 13; ++rule) {
        walk.tap("roll");
        walk.tap("rule" + QString::number(rule));
        if (rule == 12) changeTheDuel(walk, [&](RunningDuel& duel) { duel.side(me).scores[1] = 999; }); // so it is won
        walk.tap("play");
    }
    walk.see("rematch");
    walk.picture("result");
    QCOMPARE(walk.the<UserData>().gem(), 200 + 17);

    walk.tap("rematch"); // the free ticket is gone
    walk.picture("no tickets");
    walk.tap("yes");
    walk.see("roll");
    QCOMPARE(walk.the<UserData>().gem(), 200 + 17 - 10);
    QCOMPARE(walk.record().amount("gem"), 200 + 17 - 10);
    changeTheDuel(walk, [&](RunningDuel& duel) { duel.rivalOf(me).gaveUp = true; });
    walk.back();
    walk.tap("yes"); // both at once: a draw gives the gems back
    walk.see("rematch");
    QCOMPARE(walk.the<UserData>().gem(), 200 + 17);

    walk.server().moveOn(std::chrono::hours(4));
    walk.tap("rematch");
    walk.see("no_tournament");
    walk.tap("ok");
    walk.see("golden_nights_timer_title");
    compareHoldings(walk);

    walk.restart(20);
    walk.clearTheWay();
    openTheEvents(walk);
    walk.tap("goldenNights");
    walk.tap("table1"); // another night, another free ticket
    walk.see("search");
}
LEAST_REPLIES(aGoldenNightIsWonAndPlayedAgainForGems, { "GetTournament", { "missed_round_limit" } },
    { "GameFinished", { "revenge" } });

WALK(whoLosesAtNightTakesRevenge)
{
    loseAtNight(walk);
    const QString rival = walk.the<Match>().opponent()->card().name;
    walk.picture("lost");
    walk.tap("revenge");
    walk.tap("yes"); // to gems, as the free ticket is gone
    walk.see("duel_waits_for_answer");
    walk.picture("asked");
    walk.see("roll");
    QCOMPARE(walk.the<Match>().opponent()->card().name, rival);
    QCOMPARE(walk.the<UserData>().gem(), 200 - 10);
    walk.restart();
    walk.tap("ok"); // that duel is lost
    compareHoldings(walk);
}

WALK(aSearchAtNightThatFindsNobodyCostsNothing)
{
    reachTheNightTables(walk);
    walk.server().situations.instantOpponents = false;
    walk.tap("table1");
    walk.see("search");
    walk.picture("search");
    walk.tap("cancel");
    walk.see("table1");

    walk.tap("table2");
    walk.tap("yes");
    walk.see("search");

    // The night ends before anybody comes
    const qint64 end = walk.the<GoldenNights>().property("endTime").toDateTime().toMSecsSinceEpoch();
    walk.server().moveOn(std::chrono::milliseconds(end - walk.server().now() - 4'000));
    walk.pass(50);
    walk.see("not_found_opponent");
    walk.tap("ok");
    walk.see("golden_nights_timer_title");
    QCOMPARE(walk.record().amount("gem"), 200);
    compareHoldings(walk);
}

WALK(twoPeopleMeetAtNight)
{
    reachTheNightTables(walk);
    walk.server().situations.instantOpponents = false;
    SecondPlayer other(walk);
    walk.tap("tickets");
    walk.tap("realtime_ticket"); // of the three packs that bear this name the largest, with 15
    walk.tap("yes");
    walk.see("reward");
    walk.pass(1);
    walk.picture("bought");
    walk.clearTheWay();
    openTheEvents(walk);
    walk.tap("goldenNights");

    walk.server().record(other.id()).grant({ "RealtimeTicket", 3 });
    other.game.the<RealtimeGameRequestHandler>().matchMake(2, false);
    walk.tap("table2"); // for which nobody is asked for gems any more
    walk.tap("tutorial next");
    QCOMPARE(walk.the<Match>().opponent()->card().name, other.game.the<UserData>().playerName());
    walk.back();
    walk.tap("yes");
    walk.see("revenge");
    walk.server().record(other.id()).grant({ "RealtimeTicket", 3 });
    other.game.the<RealtimeGameRequestHandler>().matchMake(2, false, walk.record().id());
    walk.see("yes");
    walk.picture("asked");
    walk.tap("yes");
    walk.see("talk");
    walk.back();
    walk.tap("yes");
    walk.tap("home");
    openTheEvents(walk);
    walk.tap("goldenNights");
    QCOMPARE(walk.see("goldenNightsTables > tickets").property("held").toInt(), 15 - 2 * 3);
}

WALK(whoeverCancelsARevengeAtOnceHasLeft)
{
    reachTheNightTables(walk);
    walk.server().situations.instantOpponents = false;
    SecondPlayer other(walk);
    for (PlayerRecord player : { walk.record(), walk.server().record(other.id()) })
        player.grant({ "RealtimeTicket", 30 });
    auto& theirs = other.game.the<RealtimeGameRequestHandler>();
    theirs.matchMake(2, false);
    walk.tap("table2");
    walk.tap("tutorial next");
    walk.back();
    walk.tap("yes");
    walk.tap("revenge");
    walk.tap("cancel");
    walk.see("table1");
    const auto reply = theirs.matchMake(2, false, walk.record().id());
    walk.until([&] { return !reply.open(); });
    QVERIFY(reply.value()->refused()); // else they would wait for an answer
}
