#include "kit/loading.h"
#include "link/reload_token.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "server/features/ladder/ladder_game.h"
#include "server/hubs/tournaments/tournament_field.h"
#include "support/fault_table.h"
#include "tournaments/tournament_games.h"
#include "tournaments/tournaments_manager.h"

static void reachAPaidLadder(Walk& walk)
{
    walk.start({ .veteran = true });
    walk.skipHours(2.1); // the golden ticket is over
    const auto tournament = TournamentSchedule(walk.server()).find(3);
    QCOMPARE(TournamentField(walk.server(), tournament.value()).enter(walk.record().id()), ""); // and the free game
    walk.the<TournamentsManager>().getTournamentsData();
    walk.clearTheWay();
    walk.tap("newGame");
    walk.tap("playGame > desert_nights");
}

static LadderGame openedGame(Walk& walk)
{
    LadderGame open;
    open.id = 1;
    open.tournamentId = 3;
    open.gameDataId = TournamentSchedule(walk.server()).find(open.tournamentId)->series->gameDataId;
    walk.server().random().seed(1);
    open.begin(walk.record().id(), walk.server());
    return open;
}

/** The target is reached, one cell is left, and only an extra roll that costs could change the dice. */
static void keepAGameOnTheLastRung(Walk& walk)
{
    LadderGame open = openedGame(walk);
    open.side.scores = { 3, 6, 9, 12, 15, 18, 20, 20, 25, 30, 40, 50, -1 };
    open.round = { .dice = { 1, 2, 4, 4, 6 }, .rollCount = 3, .freeExtraRollCount = 1, .roundIndex = 12 };
    walk.record().save(LadderGames { open.id, { open } });
}

static void reachTheLastRung(Walk& walk)
{
    walk.start();
    walk.give("gem", 100);
    keepAGameOnTheLastRung(walk);
    walk.tap("newGame");
    walk.tap("playGame > desert_nights");
    walk.tap("go on");
    walk.tap("targetInfo > ok");
    const PlayerController& turn = *walk.the<Match>().turn();
    walk.until([&] { return turn.canRoll() && !turn.isRollPaused(); });
}

/** It has been given up on another device, and this one doesn't know. */
static void reachAGameThatIsOver(Walk& walk)
{
    reachTheLastRung(walk);
    walk.record().save(LadderGames());
}

static void reachTheLastPlay(Walk& walk)
{
    reachTheLastRung(walk);
    walk.tap("rule12");
}

static void reachTheSurrender(Walk& walk)
{
    reachTheLastRung(walk);
    walk.tap("matchMenu");
    walk.tap("quit");
}

static const bool ladderEntrance
    = addFaultRow("ladderEntrance", { .command = "PHT_PlayMatch", .reach = reachAPaidLadder, .control = "enter" });
static const bool ladderExtraRoll = addFaultRow(
    "ladderExtraRoll", { .command = "ExtraRollDice", .reach = reachTheLastRung, .control = "roll", .wayOn = "rule12" });
static const bool ladderRollTooLate = addFaultRow("ladderRollTooLate",
    { .command = "ExtraRollDice", .reach = reachAGameThatIsOver, .control = "roll", .wayOn = "rule12" });
static const bool ladderLastPlay = addFaultRow(
    "ladderLastPlay", { .command = "PlayRound", .reach = reachTheLastPlay, .control = "play", .wayOn = "replay" });
static const bool ladderSurrender = addFaultRow(
    "ladderSurrender", { .command = "PHT_QuitGame", .reach = reachTheSurrender, .control = "give_up", .wayOn = "replay" });

/** On another device: the holdings come while the curtain closes. */
WALK(ticketsThatAreSpentOnTheWayInCanBeBought)
{
    reachAPaidLadder(walk);
    walk.tap("enter");
    walk.give("ticket", -walk.record().amount("ticket"));
    walk.see("no_ticket_shop");
    walk.picture("question");
    walk.tap("yes");
    walk.see("shop_page");
}

WALK(aGameThatAnotherDeviceHasOpenedIsPaidOnce)
{
    reachAPaidLadder(walk);
    const LadderGame open = openedGame(walk);
    walk.record().save(LadderGames { open.id, { open } });
    walk.tap("enter");
    walk.tap("targetInfo > ok");
    compareHoldings(walk);
}

WALK(whatIsNewOnTheServerWaitsForTheEndOfAMatch)
{
    reachAPaidLadder(walk);
    auto& known = walk.the<ReloadToken>();
    const quint8 current = known.token();
    known.setToken(current + 1);
    walk.tap("enter");
    walk.tap("targetInfo > ok");
    walk.pass(3);
    QCOMPARE(walk.the<Loading>().sceneName(), GameStateManager::sceneName);
    walk.the<Loading>().loadScene("Menu");
    walk.until([&] { return walk.the<Loading>().sceneName() == "Loading"; }); // all anew
    QCOMPARE(known.token(), current);
}

WALK(aGameThatAnotherDeviceHasOpenedLeavesTheFreeEntrance)
{
    walk.start();
    walk.tap("newGame");
    walk.tap("playGame > desert_nights");
    walk.see("enter");
    const LadderGame open = openedGame(walk);
    walk.record().save(LadderGames { open.id, { open } });
    walk.tap("enter");
    walk.tap("targetInfo > ok");
    QVERIFY(walk.the<TournamentGames>().entranceOf(3).free);
}
