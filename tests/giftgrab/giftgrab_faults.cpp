#include "rounds.h"
#include "support/fault_table.h"

static void reachABox(Walk& walk)
{
    startAFreeRound(walk);
}

static void reachTheRevive(Walk& walk)
{
    startAFreeRound(walk);
    pickUntilEmpty(walk);
}

static void reachTheWayHome(Walk& walk)
{
    startAFreeRound(walk);
    pickABox(walk);
    walk.tap("takeHome");
}

static const bool grabRows[] = {
    addFaultRow("grabBox", { .command = "GG_OpenGiftBox", .reach = reachABox, .control = "box0", .wayOn = "box1" }),
    addFaultRow("grabRevive", { .command = "GG_Revive", .reach = reachTheRevive, .control = "revive" }),
    addFaultRow("grabLeave", { .command = "GG_Leave", .reach = reachTheWayHome, .control = "yes" }),
};
