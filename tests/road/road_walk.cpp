#include "../levels/level_steps.h"
#include "data/resource_holdings.h"
#include "data/user_game_data.h"
#include "kit/dialog_manager.h"
#include "match/match_result.h"
#include "support/least_replies.h"

#include <QQuickItem>

static double placeOnTheRoad(Walk& walk)
{
    return walk.see("prizeRoad").property("road").value<QObject*>()->property("position").toDouble();
}

WALK(aRoadLevelOutlivesARestartAndItsPrizeCountsOnce)
{
    standOnCourse(walk, "prize_road", 4);
    enterFromTheEvents(walk, "prize_road");
    walk.see("playLevel");
    walk.picture("road");
    walk.tap("playLevel");
    walk.see("opening");
    walk.picture("opening");
    rollInLevel(walk);
    walk.the<Match>().turn()->onClickSaveDice(1);
    rollInLevel(walk);
    walk.picture("turn");
    const QList<int> dice = diceOnTheTable(walk);
    QCOMPARE(walk.record().amount("prizeRoadTicket"), 199);

    decideLevel(walk, "prize_road", true);
    walk.restart();
    walk.clearTheWay();
    walk.tap("PrizeRoad"); // its card among the running games
    walk.until([&] { return walk.the<Match>().turn()->canHold(); });
    QCOMPARE(diceOnTheTable(walk), dice);
    QCOMPARE(walk.the<Match>().turn()->rollCounter(), 2);
    walk.tap("rule12");
    walk.tap("play");
    walk.tap("continue");
    QVERIFY(walk.the<UserGameData>().games().threshold.empty()); // no card goes on with it any more
    const int gems = walk.record().amount("gem");
    walk.tap("collect");
    walk.see("ok");
    walk.clearTheWay();
    QCOMPARE(placeOnTheRoad(walk), 5);

    walk.tap("close");
    walk.clearTheWay();
    openCourse(walk, "PrizeRoad");
    walk.see("playLevel");
    QCOMPARE(placeOnTheRoad(walk), 5);
    QCOMPARE(walk.record().amount("gem"), gems + 10);
    QCOMPARE(walk.the<UserResourceManager>().gem->amount(), gems + 10);
}
LEAST_REPLIES(aRoadLevelOutlivesARestartAndItsPrizeCountsOnce, { "RoundPlayedTournament", { "piggy_current" } });

WALK(aLostRoadLevelIsTriedAgainAndThenFallsBackToTheCheckpoint)
{
    standOnCourse(walk, "prize_road", 7, 0, Language::Local);
    openCourse(walk, "PrizeRoad");
    const auto remindsOfATicket = [&] { return walk.the<Preferences>().has("PrizeRoad_ticket"); };
    walk.server().situations.damage = [](const QString& name, ServerObjectMap message) { // it stays the level asked for
        if (name != "PlayTournamentLevel") return message;
        return message.put("game", message.get<ServerObjectMap>("game").put("tournament_id", -1));
    };
    walk.tap("playLevel");
    for (const bool again : { true, false }) {
        walk.see("opening");
        QCOMPARE(walk.record().load<CourseStanding>("prize_road").game->level, 8);
        walk.tap("back");
        decideLevel(walk, "prize_road", false);
        const QPoint place = finishLevel(walk, "playLevel");
        walk.pass(0.5);
        QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, place);
        walk.back();
        walk.pass(1);
        walk.see("road_lost"); // the way back costs the place on the road, and who taps on stays
        walk.picture("lost");
        QVERIFY(remindsOfATicket());
        walk.tap(again ? "rematch" : "home");
    }
    walk.until([&] { return placeOnTheRoad(walk) == 4; });
    QCOMPARE(walk.record().load<CourseStanding>("prize_road").level, 4);
    QCOMPARE(walk.the<UserResourceManager>().prizeRoadTicket->amount(), 198);

    walk.drag("road", { -500, 0 });
    walk.drag("road", { -500, 0 });
    walk.picture("ahead");
    walk.tap("marker");
    walk.gone("marker");

    walk.tap("playLevel");
    walk.see("opening");
    QVERIFY(!remindsOfATicket()); // the next one comes later now
}

WALK(aRoadLevelThatTheServerFindsTooDearLeadsBackAndToTheShop)
{
    standOnCourse(walk, "prize_road", 0);
    walk.record().change("prizeRoadTicket", -200);
    openCourse(walk, "PrizeRoad");
    walk.see("freeTimer");
    walk.record().change("gem", -walk.record().amount("gem"));
    walk.tap("playLevel");
    walk.see("no_gem");
    QVERIFY(walk.find("prizeRoad"));
    walk.back();

    walk.skipHours(4);
    walk.gone("freeTimer");
    walk.tap("playLevel");
    walk.see("opening");

    walk.skipHours(4); // the next one is free, too
    walk.tap("back");
    decideLevel(walk, "prize_road", false);
    finishLevel(walk, "playLevel");
    walk.see("rematch");
    QCOMPARE(walk.the<DialogManager>().opened<MatchResult>()->end.rematchPrice, 0);
}

WALK(ticketsAreSoldWhereTheyAreNeeded)
{
    standOnCourse(walk, "prize_road", 1);
    enterFromTheEvents(walk, "prize_road");
    walk.see("playLevel");
    const int tickets = walk.record().amount("prizeRoadTicket");
    walk.tap("tickets");
    walk.see("ticket_road_pack1");
    walk.picture("shop");
    walk.tap("ticket_road_pack1");
    walk.tap("yes");
    walk.tap("reward > ok");
    walk.tap("ingame_shop > close");
    walk.until([&] { return walk.see("tickets").property("amount").toInt() == tickets + 1; });
}

WALK(theRoadHasAnEnd)
{
    standOnCourse(walk, "prize_road", 29);
    openCourse(walk, "PrizeRoad");
    walk.tap("playLevel");
    walk.tap("back");
    decideLevel(walk, "prize_road", true);
    finishLevel(walk, "playLevel");
    walk.tap("collect");
    walk.see("ok");
    walk.clearTheWay();
    walk.until([&] { return walk.find("prize_road_end"); });
    walk.picture("end");
    QVERIFY(!walk.sees("playLevel"));
}
