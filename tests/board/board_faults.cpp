/*
 * Adds a roll on the board to the table of faults, and checks that a changed reload token sends
 * the player to the loading scene only after leaving the board.
 */
#include "board_steps.h"
#include "kit/loading.h"
#include "link/reload_token.h"
#include "support/fault_table.h"

static void reachTheDice(Walk& walk)
{
    startOnTheBoard(walk);
    boardHost(walk).loadedDice = { 1, 1 };
}

static const bool boardRoll
    = addFaultRow("boardRoll", { .command = "Roll", .reach = reachTheDice, .control = "roll", .wayOn = "roll" });

WALK(whatIsNewOnTheServerWaitsUntilTheBoardIsLeft)
{
    startOnTheBoard(walk);
    auto& known = walk.the<ReloadToken>();
    known.setToken(known.token() + 1);
    const auto cell = [&] { return walk.found("own piece").property("cell").toInt(); };
    throwDice(walk, 6, 3); // onto gems, and onto tokens
    // The gem arrives once the piece has left cell 0; the move must still end on 6 + 3 = 9.
    walk.until([&] { return cell() > 0; });
    walk.give("gem", 1);
    walk.see("roll");
    QCOMPARE(cell(), 9);
    compareHoldings(walk);
    walk.tap("exit");
    walk.until([&] { return walk.the<Loading>().sceneName() == "Loading"; });
}
