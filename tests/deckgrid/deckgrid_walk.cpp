#include "deck_steps.h"
#include "match/match.h"
#include "support/least_replies.h"

static void comeBackToTheCards(Walk& walk)
{
    walk.restart();
    walk.clearTheWay();
    openTheTheatre(walk);
    walk.tap("go on");
}

WALK(aZeroIsRevivedAndADeckFinished)
{
    walk.start();
    walk.server().random().seed(7);
    sitAtTheCardTable(walk);
    walk.picture("dealt");
    walk.tap("opponent");
    walk.tap("challenge"); // the cards wait
    walk.until([&] { return walk.the<Match>().traits().tournament == TournamentType::None; });
    comeBackToTheCards(walk);
    walk.see("roll");

    goOnWith(walk, layAStraight);
    walk.tap("die1");
    walk.tap("rule2");
    comeBackToTheCards(walk); // in mid-turn
    walk.see("play");
    QVERIFY(walk.the<Match>().turn()->dice()[1]->saved);
    walk.picture("zero");
    walk.tap("play");
    walk.until([&] { return walk.find("revive panel"); });
    walk.pass(0.5);
    QVERIFY(!walk.sees("revive") && !walk.sees("end game")); // a finger may still be on its way to the next roll
    walk.see("revive");
    comeBackToTheCards(walk); // the offer waits
    walk.see("revive");
    walk.picture("revive");
    walk.tap("revive");
    walk.see("roll");

    goOnWith(walk, [](DeckGame& game) {
        layAStraight(game);
        game.side.cells[0] = { -1, 24, 4 };
        game.rivals.front().cells = { { -1, -1, 30 } };
    });
    walk.tap("rule0");
    walk.picture("chosen");
    walk.tap("play");
    walk.until([&] { return walk.the<Match>().me()->shownScore() == 4 + 24 + 40 + 30; });
    walk.until([&] { return walk.the<Match>().opponent()->shownScore() > 30; });
    walk.pass(2);
    walk.picture("finished deck");

    walk.tap("roll");
    walk.see("rule5");
    walk.tap("matchMenu");
    walk.tap("quit");
    walk.tap("give_up");
    walk.see("replay");
    walk.picture("result");
    walk.tap("leave");
    walk.see("own row");
    walk.picture("ranking");
}
LEAST_REPLIES(aZeroIsRevivedAndADeckFinished, { "DECK_PlayMatch", { "dice_cover", "has_golden_avatar" } },
    { "DECK_ExitGame", { "rewards" } });

WALK(aFreeDeckGridIsResumedAndWon)
{
    walk.start({ .language = Language::Local });
    const int gems = walk.record().amount("gem");
    walk.tap("play");
    walk.tap("freeDeckGrid");
    walk.see("roll");
    walk.see("opponent > prize_score");
    walk.picture("dealt");
    walk.tap("back");
    walk.see("game");
    stackTheDeck(walk.record(), [](DeckGame& game) {
        layAStraight(game);
        game.side.cells.assign(4, { 20, 20, 20 });
        game.side.cells[0][0] = -1;
    });
    walk.tap("game");
    walk.tap("rule0");
    walk.picture("last card");
    walk.tap("play");
    walk.tap("continue");
    walk.see("collect");
    walk.picture("result");
    QCOMPARE(walk.record().amount("gem"), gems + 2);
}

WALK(theTournamentsEndStopsItsDeckGrid)
{
    walk.start();
    sitAtTheCardTable(walk);
    walk.skipHours(10.1);
    walk.see("tournament_time_finished");
    walk.picture("over");
    walk.tap("ok");
    walk.see("own row");
}
