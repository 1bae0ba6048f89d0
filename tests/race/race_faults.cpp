#include "races.h"
#include "support/fault_table.h"

static void reachTheRacePrize(Walk& walk)
{
    reachTheRaceOffer(walk);
    joinTheRace(walk);
    walk.tap("close");
    earnRaceTokens(walk, 100);
    walk.tap("race");
}

static const bool raceRows[] = {
    addFaultRow(
        "raceJoin", { .command = "JoinRace", .reach = [](Walk& walk) { reachTheRaceOffer(walk); }, .control = "join" }),
    addFaultRow("raceClaim", { .command = "Claim", .reach = reachTheRacePrize, .control = "claim" }),
};
