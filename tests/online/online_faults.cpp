#include "support/fault_table.h"

static void roll(Walk& walk, int times)
{
    for (int roll = 0; roll < times; ++roll) {
        walk.tap("roll");
        walk.pass(4);
        if (walk.sees("ok")) { // a lucky hand is held whole
            walk.tap("ok");
            walk.tap("die0");
            --roll;
        }
    }
}

/** Three rolls and the match's free extra one. */
static void reachTheRestart(Walk& walk)
{
    walk.start();
    walk.give("gem", 500);
    walk.tap("newGame");
    walk.tap("playOnline");
    roll(walk, 4);
}

static void reachAnExtraRollThatCosts(Walk& walk)
{
    reachTheRestart(walk);
    walk.tap("rule12");
    walk.tap("play");
    roll(walk, 3);
}

static const bool extraRoll = addFaultRow(
    "extraRoll", { .command = "ExtraRollDice", .reach = reachAnExtraRollThatCosts, .control = "roll", .wayOn = "rule0" });
static const bool restartRound
    = addFaultRow("restartRound", { .command = "ResetRound", .reach = reachTheRestart, .control = "roll", .wayOn = "back" });
