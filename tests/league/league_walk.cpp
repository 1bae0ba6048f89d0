#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "leaderboard/base_leaderboard.h"
#include "league/online_leaderboard.h"
#include "match/match_result.h"
#include "server/features/online/game_store.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "support/least_replies.h"
#include "support/sight.h"
#include "tournaments/tournament_games.h"

#include <QQuickItem>

static RankingList& leagueRanking(Walk& walk)
{
    walk.see("league page > info");
    return *walk.the<DialogManager>().opened<OnlineLeaderboard>()->list();
}

/** So that a player who scores each first roll still wins. */
static void spoilTheOpponentsSheet(Walk& walk)
{
    GameStore store(walk.server().store());
    OnlineGame game = store.of(walk.record().id()).front();
    for (int& score : game.second.scores)
        score = std::min(score, 0);
    game.first.scores[0] = 50;
    store.save(game);
}

WALK(aBoostedLeagueGameLetsThePlayerClimb)
{
    walk.start({ .veteran = true });
    walk.skipHours(2.1); // the golden ticket is over
    walk.clearTheWay();
    const int gems = walk.record().amount("gem");
    const int tickets = walk.record().amount("ticket");
    walk.tap("league");
    walk.see("boosters");
    walk.picture("league");
    walk.tap("boosters");
    walk.tap("booster2");
    walk.picture("boosters");
    const QPoint enter = Sight::middleOf(walk.see("enter")).toPoint();
    walk.tap("enter");
    walk.see("opening");
    walk.picture("opening");
    QCOMPARE(walk.record().amount("ticket"), tickets - 1);
    QCOMPARE(walk.record().amount("gem"), gems - 25);
    QCOMPARE(walk.the<UserData>().gem(), gems - 25);
    QCOMPARE(walk.the<UserResourceManager>().ticket->amount(), tickets - 1);

    walk.tap("back");
    walk.see("game");
    walk.picture("card");
    walk.tap("game");
    for (int rule = 0; rule < 13; ++rule) {
        walk.tap("roll");
        walk.tap("rule" + QString::number(rule));
        if (rule == 0) walk.picture("header");
        if (rule == 12) {
            spoilTheOpponentsSheet(walk);
            walk.the<TournamentGames>().currentTournamentId = 2; // the player was challenged out of its game
        }
        walk.tap("play");
    }
    walk.tap("continue");
    walk.see("rematch");
    walk.picture("result");
    walk.tap("resultOpponent");
    walk.see("profile > challenge");
    walk.back();
    const MatchResult& result = *walk.the<DialogManager>().opened<MatchResult>();
    const int points = result.score();
    QCOMPARE(points, result.end.score * 18);
    walk.tap("home");
    walk.until([&] { return walk.the<DialogManager>().opened<OnlineLeaderboard>() && walk.the<Loading>().isOpen(); });
    QVERIFY(!walk.the<DialogManager>().opened<BaseLeaderboard>()); // one ranking is enough
    walk.pass(0.3);
    QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, enter); // was meant for a tab of the menu, and buys no game

    RankingList& ranking = leagueRanking(walk);
    walk.until([&] { return ranking.own() >= 0 && !ranking.isLocked(); });
    walk.picture("climbed");
    QVERIFY(ranking.gained() > 0);
    QCOMPARE(ranking.record(ranking.own()).toMap()["score"].toString().remove(',').toInt(), points);
    walk.drag("ranking", { 0, -900 });
    walk.pass(3);
    walk.picture("pinned");
    walk.tap("own row");
    walk.see("own_profile");
    walk.back();

    const QString rival = ranking.record(14).toMap()["card"].value<PlayerCard>().name;
    walk.tap("ranking > " + rival);
    walk.see("profile > challenge");
    QCOMPARE(walk.see("profile > name").property("text"), rival);
}

WALK(aBoosterThatWasOnlyLookedAtCostsNothing)
{
    walk.start({ .language = Language::Local, .veteran = true });
    const int gems = walk.record().amount("gem");
    walk.tap("league");
    walk.tap("league page > info");
    walk.see("league_info_play");
    walk.picture("info");
    walk.back();
    walk.tap("boosters");
    walk.tap("booster1");
    walk.picture("boosters");
    walk.back(); // lets them sink …
    walk.pass(1);
    walk.see("league page");
    walk.back(); // … before it closes the league
    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("opening");
    QVERIFY(!walk.find("booster"));
    QCOMPARE(walk.record().amount("gem"), gems);
}

WALK(theScreenGoesOnWithTheNextRound)
{
    walk.start({ .language = Language::Local });
    walk.tap("league");
    walk.see("enter");
    walk.skipHours(26.1);
    walk.see("tournament_finished"); // who hasn't played has won nothing
    walk.picture("finished");
    walk.skipHours(0.5);
    walk.see("tournament_not_started");
    walk.picture("announced");

    walk.back();
    walk.clearTheWay();
    walk.server().situations.refused = { "NORMAL_GetLeaderboard=tournament_is_not_running" };
    walk.tap("league");
    walk.pass(3);
    walk.see("tournament_not_started"); // though there is no ranking yet
    walk.server().situations.refused.clear();
    walk.skipHours(0.5);
    walk.see("boosters");

    TournamentField(walk.server(), *TournamentSchedule(walk.server()).visible(GameKind::Online))
        .addScore(walk.record().id(), 500);
    walk.skipHours(28);
    walk.see("get rewards");
    walk.picture("won");
}
LEAST_REPLIES(theScreenGoesOnWithTheNextRound, { "UserData", { "active_booster_id", "boosters" } },
    { "NORMAL_GetLeaderboard", { "lb_active_booster_id" } });

WALK(aLeagueWithoutARankingIsClosed)
{
    walk.server().situations.damage = [](const QString&, ServerObjectMap message) {
        ServerObjectArray listed;
        for (ServerObjectMap& tournament : message.record().get<ServerObjectArray>("new_tournaments").maps()) {
            tournament.remove("leaderboard");
            listed.add(tournament);
        }
        return message.has("new_tournaments") ? message.put("new_tournaments", listed) : message;
    };
    walk.start();
    walk.tap("league");
    walk.see("no_tournament");
    walk.picture("closed");
    walk.see("tournament_finished");
}

WALK(aNewListOfTournamentsLeavesTheRankingWhereItWasScrolled)
{
    walk.start();
    TournamentField(walk.server(), *TournamentSchedule(walk.server()).visible(GameKind::Online))
        .addScore(walk.record().id(), 500);
    walk.tap("league");
    RankingList& ranking = leagueRanking(walk);
    walk.until([&] { return ranking.own() >= 0 && !ranking.isLocked(); });
    walk.drag("ranking", { 0, -900 });
    walk.pass(3);
    const QVariant scrolledTo = walk.found("ranking").property("contentY");
    walk.the<TournamentsManager>().getTournamentsData();
    walk.pass(2);
    QCOMPARE(walk.found("ranking").property("contentY"), scrolledTo);
}

WALK(aRankingThatIsRefusedSaysSoBeforeTheGameStartsAnew)
{
    walk.start({ .language = Language::Local });
    walk.server().situations.refused = { "NORMAL_GetLeaderboard" };
    walk.tap("league");
    walk.see("unexpected_error_occured");
    walk.picture("refused");
    walk.server().situations.refused.clear();
    walk.tap("ok");
    walk.until([&] { return walk.the<Loading>().sceneName() == "Loading"; });
    walk.tap("league");
    walk.see("enter");
}
