#include "support/fault_table.h"

static void reachAPaidBooster(Walk& walk)
{
    walk.start({ .veteran = true });
    walk.tap("league");
    walk.tap("boosters");
    walk.tap("booster1");
}

static const bool leagueEntrance
    = addFaultRow("leagueEntrance", { .command = "NORMAL_FindMatch", .reach = reachAPaidBooster, .control = "enter" });
