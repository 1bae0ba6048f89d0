#include "support/fault_table.h"

static void reachTheLinks(Walk& walk)
{
    walk.start({ .language = Language::Local });
    walk.tap("options");
    walk.tap("setting");
}

static const bool freeGems
    = addFaultRow("freeGems", { .command = "FreeDice", .reach = reachTheLinks, .control = "social_pictures" });
