#include "clan_tab.h"
#include "support/fault_table.h"

static void reachAFilledClanForm(Walk& walk)
{
    walk.start({ .veteran = true });
    openClanTab(walk);
    walk.tap("foundTab");
    walk.type("clanName", "Owls");
}

static const bool createClan
    = addFaultRow("createClan", { .command = "CLAN_Create", .reach = reachAFilledClanForm, .control = "submitClan" });
