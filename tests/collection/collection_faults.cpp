#include "kit/route_manager.h"
#include "support/fault_table.h"

static void reachAMachine(Walk& walk)
{
    walk.start();
    walk.give("diceToken", 30);
    walk.the<RouteManager>().open("Collection");
    walk.tap("machine1");
}

static const bool coverDraw
    = addFaultRow("coverDraw", { .command = "GetDiceFromMachine", .reach = reachAMachine, .control = "draw" });
