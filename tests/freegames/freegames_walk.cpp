#include "../deckgrid/deck_steps.h"
#include "kit/dialog_manager.h"
#include "match/match.h"
#include "match/match_result.h"
#include "online/normal_match_games.h"
#include "server/features/ladder/ladder_game.h"
#include "support/least_replies.h"
#include "tournaments/tournament_games.h"

#include <QQuickItem>

/** Changes the free ladder game that the server keeps so that only "chance" is open, and goes on with it from its card. */
static void resumeBeforeTheLastTurn(Walk& walk, int eachScore)
{
    walk.see("roll");
    walk.tap("back");
    walk.see("game");
    auto kept = walk.record().load<LadderGames>();
    auto& side = kept.games.at(0).side;
    side.modifiers.clear();
    side.scores.assign(13, eachScore);
    side.scores.back() = Sheet::notPlayed;
    walk.record().save(kept);
    walk.picture("card");
    walk.tap("game");
}

static MatchResult::Result playTheLastTurn(Walk& walk, bool withAd)
{
    walk.tap("roll");
    walk.tap("rule12");
    walk.picture("last turn");
    walk.tap("play");
    if (withAd) walk.tap("ad > continue");
    walk.tap("continue");
    const MatchResult& result = *walk.the<DialogManager>().opened<MatchResult>();
    walk.until([&] { return result.stage() == MatchResult::Rewards; });
    walk.picture("result");
    return result.result();
}

WALK(aFreeLadderIsLostTriedAgainAndWon)
{
    walk.start();
    const int tickets = walk.record().amount("ticket");
    walk.tap("play");
    walk.see("freeGames > winTrackPanel");
    walk.picture("choice");
    walk.the<TournamentGames>().currentTournamentId = 1; // its leaderboard hasn't opened yet
    walk.tap("freePhysical");
    walk.see("opening");
    walk.picture("opening");
    QVERIFY(!walk.the<TournamentGames>().currentTournamentId);
    QCOMPARE(walk.the<Match>().opponent()->shownScore(), 200);
    resumeBeforeTheLastTurn(walk, 1);
    QCOMPARE(playTheLastTurn(walk, false), MatchResult::Lose);

    walk.tap("rematch");
    walk.see("opening");
    resumeBeforeTheLastTurn(walk, 20);
    QCOMPARE(playTheLastTurn(walk, true), MatchResult::Win); // every second game ends with an ad
    walk.tap("collect");
    walk.see("levelUp");
    walk.clearTheWay();
    walk.until([&] { return walk.find("winTrack") && walk.find("winTrack")->property("progress") == 1; });
    QCOMPARE(walk.record().amount("ticket"), tickets);
    QVERIFY(!walk.find("game"));
}

WALK(aFreeDeckGridGoesOnFromTheListInAnOnlineMatchAndIsWon)
{
    walk.start();
    walk.tap("play");
    walk.tap("freeDeckGrid");
    walk.see("opening");
    walk.picture("opening");
    walk.see("roll");
    walk.picture("dealt");
    walk.tap("back");
    stackTheDeck(walk.record(), [](DeckGame& game) {
        layAStraight(game);
        game.side.cells.assign(game.side.cells.size(), { 20, 20, 20 });
        game.side.cells[0][0] = -1;
    });

    walk.tap("newGame");
    walk.tap("playOnline");
    walk.see("roll");
    walk.the<NormalMatchGames>().requestGamesList(); // as after a play; a scripted opponent would answer too soon
    const QPointer card = &walk.see("match > free");
    walk.picture("list");
    walk.tap("games");
    walk.tap("games");
    QVERIFY(card); // the list keeps its place
    walk.tap("match > free");
    walk.tap("rule0");
    walk.tap("play");
    walk.tap("continue");
    walk.see("collect");
    walk.picture("result");
    walk.tap("collect");
    walk.until([&] { return walk.find("winTrack") && walk.find("winTrack")->property("progress") == 1; });
}

WALK(aFreeGameEndsAlthoughItsAdFails)
{
    walk.server().options.set("ads", "failing");
    walk.start({ .language = Language::Local });
    walk.tap("play");
    walk.picture("choice");
    walk.tap("freePhysical");
    walk.tap("matchMenu");
    walk.tap("quit");
    walk.see("surrender_free_game_threshold_description");
    walk.tap("give_up");
    walk.tap("continue");
    QCOMPARE(walk.the<DialogManager>().opened<MatchResult>()->result(), MatchResult::GiveUp);
    for (int game = 0; game < 2; ++game) {
        walk.tap("rematch");
        walk.see("opening");
        resumeBeforeTheLastTurn(walk, 1);
        QCOMPARE(playTheLastTurn(walk, false), MatchResult::Lose);
    }
}
LEAST_REPLIES(aFreeGameEndsAlthoughItsAdFails,
    { "PHT_QuitGame", { "rewards", "is_best", "last_high_score", "show_ad", "tournament_finished" } },
    { "PlayRound", { "rewards" } });

WALK(aFreeGameThatIsRefusedLeadsBackToTheMenu)
{
    walk.start();
    walk.server().situations.refused = { "PHT_PlayMatch=free_game_is_not_active" };
    walk.tap("play");
    walk.tap("freePhysical");
    walk.see("free_game_is_not_active");
    walk.tap("ok");
    walk.see("newGame");
}
