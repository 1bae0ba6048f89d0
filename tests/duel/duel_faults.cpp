#include "duel_steps.h"
#include "match/match.h"
#include "support/fault_table.h"

static void rollInTheDuel(Walk& walk, int times)
{
    const PlayerController& turn = *walk.the<Match>().turn();
    for (int roll = 0; roll < times; ++roll) {
        walk.tap("roll");
        walk.until([&] { return turn.canRoll() && !turn.isRollPaused(); });
        if (turn.dice().at(0)->saved) walk.tap("die0"); // five of a kind
    }
}

static void reachADuelsReset(Walk& walk)
{
    reachADuelTurn(walk);
    rollInTheDuel(walk, 4);
}

static void reachADuelsPaidRoll(Walk& walk)
{
    reachADuelsReset(walk);
    walk.tap("rule12");
    walk.tap("play");
    rollInTheDuel(walk, 3);
}

static const bool duelEntrance = addFaultRow("duelEntrance",
    { .command = "MatchMake",
        .reach = [](Walk& walk) { reachTheDuelTables(walk); },
        .ask =
            [](Walk& walk) {
                if (!walk.sees("table1")) return;
                walk.tapTwice("table1");
                walk.see("search");
                walk.pass(1);
            } });
static const bool duelExtraRoll = addFaultRow(
    "duelExtraRoll", { .command = "ExtraRoll", .reach = reachADuelsPaidRoll, .control = "roll", .wayOn = "talk" });
static const bool duelReset
    = addFaultRow("duelReset", { .command = "RestartRound", .reach = reachADuelsReset, .control = "roll", .wayOn = "talk" });
