#include "kit/dialog_manager.h"
#include "leaderboard/base_leaderboard.h"
#include "match/match.h"
#include "server/features/ladder/ladder_game.h"
#include "solo/physical_tournament_result.h"
#include "support/walk.h"

static void enterTheLadder(Walk& walk, const QString& name)
{
    walk.tap("newGame");
    walk.tap("playGame > " + name);
    walk.tap("enter");
    walk.see("opening");
}

WALK(aLadderGameClimbsPastRivalsAndUpTheRanking)
{
    walk.start();
    walk.server().random().seed(7);
    enterTheLadder(walk, "pirate_cove");
    const Match& match = walk.the<Match>();
    QSet<int> rivals;
    for (int turn = 0; turn < 13; ++turn) {
        walk.tap("roll");
        walk.until([&] { return match.turn()->canHold(); });
        const Sheet& sheet = match.me()->sheet();
        const LadderGame kept = walk.record().load<LadderGames>().games.at(0);
        QCOMPARE(sheet.stored(), kept.side.scores);
        QCOMPARE(ruleModifiersToString(static_cast<const ModifiedSheet&>(sheet).modifiers()),
            ruleModifiersToString(kept.side.modifiers));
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
    QCOMPARE(walk.the<DialogManager>().opened<PhysicalTournamentResult>()->end.finalScore, match.me()->sheet().total());
    walk.tap("leave");
    walk.until([&] {
        const auto* page = walk.the<DialogManager>().opened<BaseLeaderboard>();
        return page && page->list()->own() >= 0 && !page->list()->isLocked();
    });
    walk.picture("climbed");
}

WALK(aLadderGameIsGivenUpAndTheNextIsPaid)
{
    walk.start({ .language = Language::Local });
    walk.record().change("ticket", 5);
    const int tickets = walk.record().amount("ticket");
    walk.restart();
    enterTheLadder(walk, "desert_nights");
    walk.tap("ok");
    walk.picture("target");
    walk.tap("quit");
    walk.tap("give_up");
    walk.see("replay");
    walk.picture("gave up");
    walk.tap("replay");
    walk.see("opening");
    QCOMPARE(walk.record().amount("ticket"), tickets - 2);
}
