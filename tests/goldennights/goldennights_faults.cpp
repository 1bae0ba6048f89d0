#include "night_steps.h"
#include "support/fault_table.h"

static void reachThemWithATicketOfThree(Walk& walk)
{
    reachTheNightTables(walk);
    walk.record().grant({ "RealtimeTicket", 1 });
}

static void enterTheSecond(Walk& walk)
{
    if (!walk.sees("table2")) return;
    walk.tapTwice("table2");
    walk.tapTwice("yes");
    walk.see("search");
    walk.pass(3);
}

static void takeRevenge(Walk& walk)
{
    if (!walk.sees("revenge")) return;
    walk.tapTwice("revenge");
    walk.tapTwice("yes");
    walk.see("search");
    walk.pass(3);
}

static const bool nightRevenge
    = addFaultRow("nightRevenge", { .command = "MatchMake", .reach = loseAtNight, .ask = takeRevenge });
static const bool nightEntrance
    = addFaultRow("nightEntrance", { .command = "MatchMake", .reach = reachThemWithATicketOfThree, .ask = enterTheSecond });
