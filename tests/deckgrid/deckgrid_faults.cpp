#include "deck_steps.h"
#include "support/fault_table.h"

static void reachTheTheatre(Walk& walk)
{
    walk.start({ .veteran = true });
    walk.skipHours(2.1); // the golden ticket is over
    walk.clearTheWay();
    openTheTheatre(walk);
}

static void reachAPaidRevive(Walk& walk)
{
    walk.start();
    sitAtTheCardTable(walk);
    goOnWith(walk, [](DeckGame& game) {
        game.side.cells.assign(6, { -1, 40, 40 }); // beyond the target: to leave earns its prize
        game.side.cells[0][0] = 0;
        game.reviveCount = 1;
    });
}

static void reachTheLastCard(Walk& walk)
{
    walk.start();
    sitAtTheCardTable(walk);
    goOnWith(walk, [](DeckGame& game) {
        layAStraight(game);
        game.side.cells.assign(6, { 20, 20, 20 });
        game.side.cells[0][0] = -1;
    });
    walk.tap("rule0");
}

static const bool deckEntrance
    = addFaultRow("deckEntrance", { .command = "DECK_PlayMatch", .reach = reachTheTheatre, .control = "enter" });
static const bool deckRevive
    = addFaultRow("deckRevive", { .command = "DECK_Revive", .reach = reachAPaidRevive, .control = "revive" });
static const bool deckExit
    = addFaultRow("deckExit", { .command = "DECK_ExitGame", .reach = reachAPaidRevive, .control = "end game" });
static const bool deckLastCard
    = addFaultRow("deckLastCard", { .command = "PlayRound", .reach = reachTheLastCard, .control = "play" });
