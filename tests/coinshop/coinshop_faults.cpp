#include "coinshop_steps.h"
#include "support/fault_table.h"

static void reachTheLastQuestion(Walk& walk)
{
    beginAnOrder(walk);
    walk.tap("place_order");
}

static const bool coinOrder
    = addFaultRow("coinOrder", { .command = "Purchase", .reach = reachTheLastQuestion, .control = "yes" });
