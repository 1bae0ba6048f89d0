#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "leaderboard/base_leaderboard.h"
#include "link/service.h"
#include "match/match.h"
#include "menu/menu_ui_manager.h"
#include "server/features/ladder/ladder_game.h"
#include "solo/physical_tournament_result.h"
#include "support/banner_steps.h"
#include "support/least_replies.h"
#include "support/sight.h"
#include "tournaments/tournament_games.h"

WALK(aLadderGameClimbsPastRivalsAndUpTheRankingToAPrize)
{
    walk.start({ .height = 2400 }); // tall enough to keep the first three ranks in sight
    walk.server().random().seed(7);
    showBanner(walk, "tournament_2");
    walk.tap("tournamentBanner");
    walk.tap("enter");
    walk.see("opening");
    const Match& match = walk.the<Match>();
    QSet<int> rivals;
    for (int turn = 0; turn < 13; ++turn) {
        walk.tap("roll");
        walk.until([&] { return match.turn()->canHold(); });
        const Sheet& sheet = match.me()->sheet();
        const LadderGame kept = walk.record().load<LadderGames>().games.at(0);
        int best = -1;
        for (int cell = 0; cell < 13; ++cell)
            if (sheet.canPlay(cell)
                && (best < 0 || sheet.score(cell, kept.round.dice).stored > sheet.score(best, kept.round.dice).stored))
                best = cell;
        walk.tap("rule" + QString::number(best));
        if (turn % 6 == 0) walk.picture("turn" + QString::number(turn));
        rivals << match.opponent()->profile().id;
        walk.tap("play");
    }
    QVERIFY(rivals.size() > 1);
    walk.see("replay");
    walk.picture("result");
    for (const RuleController* rule : match.board()->rules()) // the column has been refilled with the last rival's scores
        QCOMPARE(rule->property("opponentScore").toInt(), match.opponent()->sheet().shownScore(rule->ruleIndex()));
    QCOMPARE(walk.the<DialogManager>().opened<PhysicalTournamentResult>()->end.finalScore, match.me()->sheet().total());
    walk.tap("leave");
    walk.until([&] {
        const auto* page = walk.the<DialogManager>().opened<BaseLeaderboard>();
        return page && page->list()->own() >= 0 && !page->list()->isLocked();
    });
    walk.picture("climbed");
    walk.drag("ranking", { 0, 900 });
    walk.picture("own row below");

    walk.skipHours(4.1);
    walk.see("get rewards");
    walk.picture("podium");
    walk.tap("winner1");
    walk.tap("profile > close");
    const int gems = walk.record().amount("gem");
    walk.tap("get rewards");
    walk.the<MenuUIManager>().hideHint();
    walk.tap("collect");
    walk.until([&] { return walk.record().amount("gem") > gems; });
}
LEAST_REPLIES(aLadderGameClimbsPastRivalsAndUpTheRankingToAPrize, { "TOUR_GetLeaderboard", { "has_active_game" } },
    { "CollectUserReward", { "title" } }, { "PHT_PlayMatch", { "physical_tournament_id" } });

WALK(aLadderGameWaitsForThePlayerAndIsPaidOnce)
{
    walk.start({ .language = Language::Local });
    walk.server().random().seed(7);
    walk.the<RouteManager>().open("Menu/PhysicalTournament"); // Pirate Cove is the hottest
    walk.tap("enter");
    const auto rollAndRest = [&] {
        walk.tap("roll");
        walk.until([&] { return walk.the<Match>().turn()->canHold(); });
    };
    rollAndRest();
    walk.tap("rule6"); // the bubble's
    walk.tap("play");
    rollAndRest();
    walk.tap("opponent");
    walk.tap("challenge");
    walk.see("no_challenge_in_realtime");

    const LadderGame left = walk.record().load<LadderGames>().games.at(0);
    const int tickets = walk.record().amount("ticket");
    walk.skipHours(2.1); // the next game is free
    walk.restart();
    walk.clearTheWay();
    walk.tap("games > game");
    walk.tap("go on");
    walk.see("rule0");
    walk.picture("resumed");
    QVERIFY(walk.the<TournamentGames>().entranceOf(left.tournamentId).free);
    const auto& sheet = static_cast<const ModifiedSheet&>(walk.the<Match>().me()->sheet());
    QCOMPARE(sheet.stored(), left.side.scores);
    QCOMPARE(sheet.modifiers().size(), left.side.modifiers.size());
    QCOMPARE(walk.record().load<LadderGames>().games.at(0).round.dice, left.round.dice);
    QCOMPARE(walk.record().amount("ticket"), tickets);
}

WALK(tapsThroughTheOpeningOfAResumedGameBuyNoRoll)
{
    walk.start();
    walk.the<RouteManager>().open("Menu/PhysicalTournament");
    walk.tap("enter");
    const auto& turn = *walk.the<Match>().turn();
    do {
        walk.tap("roll");
        walk.until([&] { return turn.canHold(); });
    } while (turn.rollPrice() == 0);
    const QPoint place = Sight::middleOf(walk.see("roll")).toPoint();
    const int gems = walk.record().amount("gem");
    walk.restart();
    walk.clearTheWay();
    walk.tap("games > game");
    walk.tap("go on");
    walk.see("opening");
    for (int taps = 0; taps < 15; ++taps) {
        QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, place);
        walk.pass(0.2);
    }
    walk.see("rule0");
    QCOMPARE(walk.record().amount("gem"), gems);
}

WALK(aLadderGameIsGivenUpAndTheNextIsPaid)
{
    walk.start({ .language = Language::Local });
    walk.record().change("ticket", 5);
    const int tickets = walk.record().amount("ticket");
    walk.restart();
    walk.tap("newGame");
    walk.tap("playGame > desert_nights");
    walk.tap("enter");
    walk.see("ok");
    walk.picture("target");
    walk.tap("ok");
    walk.tap("matchMenu");
    walk.tap("quit");
    walk.tap("give_up");
    walk.see("replay");
    walk.picture("gave up");
    walk.tap("replay");
    walk.see("opening");
    QCOMPARE(walk.record().amount("ticket"), tickets - 2);

    // Without tickets the leaderboard leads to the gems, which buy them
    walk.tap("matchMenu");
    walk.tap("quit");
    walk.tap("give_up");
    walk.tap("leave");
    walk.see("enter");
    walk.give("ticket", -walk.record().amount("ticket"));
    QString opened;
    const QObject listening;
    QObject::connect(
        &walk.the<RouteManager>(), &RouteManager::opened, &listening, [&](const QString& uri) { opened = uri; });
    walk.tap("enter");
    walk.tap("yes");
    walk.see("shop_page");
    QCOMPARE(opened, "Menu/Shop/gem");
}

/** A server may list a tournament that is over, and have forgotten its game. */
WALK(aTournamentWhoseGameNoLoginNamesIsLeftAlone)
{
    walk.start();
    walk.the<RouteManager>().open("Menu/PhysicalTournament");
    walk.tap("enter");
    walk.see("roll");
    const int id = *walk.the<TournamentGames>().currentTournamentId;
    int logins = 0;
    walk.server().situations.damage = [id, &logins](const QString& name, ServerObjectMap message) {
        logins += name == "UserData";
        if (!message.has("physical_games")) return message;
        ServerObjectArray others;
        for (const ServerObjectMap& game : message.record().get<ServerObjectArray>("physical_games").maps())
            if (game.get<qint32>("tournament_id") != id) others.add(game);
        return message.put("physical_games", others);
    };
    walk.the<Service>().reload(); // as after a lost connection
    walk.pass(60);
    walk.see("options");
    QCOMPARE(logins, 1);
    for (int tap = 0; tap < 3; ++tap) { // it may have been announced after the login, which is worth one more
        walk.the<TournamentGames>().openTournamentLeaderBoard(id);
        walk.pass(15);
    }
    QCOMPARE(logins, 2);
}
