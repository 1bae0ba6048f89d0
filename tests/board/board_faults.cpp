#include "board_steps.h"
#include "support/fault_table.h"

static void reachTheDice(Walk& walk)
{
    startOnTheBoard(walk);
    boardHost(walk).loadedDice = { 1, 1 };
}

static const bool boardRoll
    = addFaultRow("boardRoll", { .command = "Roll", .reach = reachTheDice, .control = "roll", .wayOn = "roll" });
