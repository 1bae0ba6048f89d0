#include "support/fault_table.h"

static void reachALadder(Walk& walk)
{
    walk.start({ .veteran = true });
    walk.skipHours(2.1); // the golden ticket is over
    walk.clearTheWay();
    walk.tap("newGame");
    walk.tap("playGame > desert_nights");
}

static const bool ladderEntrance
    = addFaultRow("ladderEntrance", { .command = "PHT_PlayMatch", .reach = reachALadder, .control = "enter" });
