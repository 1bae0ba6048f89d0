#include "support/fault_table.h"

/** The calendar asks by itself, as soon as nothing else is open: the mission's introduction holds it back. */
static void reachTheSecondDay(Walk& walk)
{
    walk.start();
    walk.restart(24);
}

static const bool calendarRow
    = addFaultRow("calendar", { .command = "RC_Collect", .reach = reachTheSecondDay, .control = "ok", .asksAgain = true });
