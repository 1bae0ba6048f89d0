#include "chests/dialog_chest_info.h"
#include "support/fault_table.h"

static void reachOwnChests(Walk& walk)
{
    walk.start();
    walk.give("silverChest", 3);
    DialogChestInfo::show(walk.game(), 1);
}

static void reachTheExtraCardsReward(Walk& walk)
{
    reachOwnChests(walk);
    walk.tap("chest_info > open");
    walk.tap("extra_card");
    walk.pass(6);
    walk.tap("ad > continue");
    walk.tap("chest_opening > collect");
}

static const bool chestRows[] = {
    addFaultRow("chest", { .command = "OpenChest", .reach = reachOwnChests, .control = "chest_info > open" }),
    addFaultRow("allChests", { .command = "OpenAllChests", .reach = reachOwnChests, .control = "open_all" }),
    addFaultRow("extraCard", { .command = "CollectChestReward", .reach = reachTheExtraCardsReward, .control = "reward" }),
};
