#include "chests/dialog_chest_info.h"
#include "support/fault_table.h"

/** Into the shop with enough of everything, and on by these taps. */
static std::function<void(Walk&)> inTheShop(const QStringList& taps = {})
{
    return [taps](Walk& walk) {
        walk.start();
        walk.record().change("diceToken", 50);
        walk.give("gem", 500);
        walk.tap("shop");
        for (const QString& tap : taps)
            walk.tap(tap);
    };
}

static void reachTheEndOfAFreeAd(Walk& walk)
{
    inTheShop({ "free_gems" })(walk);
    walk.see("ad");
    walk.pass(6);
}

static void reachATypedGiftCode(Walk& walk)
{
    inTheShop()(walk);
    walk.type("gift_code", "welcome");
}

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
    for (walk.pass(1.5); walk.sees("reward > next"); walk.pass(1))
        walk.tap("reward > next");
}

static const bool shopRows[] = {
    addFaultRow("shopFreeGems", { .command = "CollectFreeItem", .reach = reachTheEndOfAFreeAd, .control = "ad > continue" }),
    addFaultRow("shopFreeTickets", { .command = "CollectFreeTicketItem", .reach = inTheShop(), .control = "free_tickets" }),
    addFaultRow("shopTickets", { .command = "BuyFromShop", .reach = inTheShop({ "ticket_road_pack2" }), .control = "yes" }),
    addFaultRow("shopMaster", { .command = "BuyFromShop", .reach = inTheShop({ "master_chest1" }), .control = "yes" }),
    addFaultRow("shopExchange", { .command = "Exchange", .reach = inTheShop({ "tournament_tickets_1" }), .control = "yes" }),
    addFaultRow("shopGiftCode", { .command = "GiftCodeHandler", .reach = reachATypedGiftCode, .control = "get_gift" }),
    addFaultRow("shopMoney",
        { .command = "BookPurchase", .reach = inTheShop({ "gem_shop1" }), .control = "buy", .asksAgain = true }),
    addFaultRow("shopChest", { .command = "OpenChest", .reach = reachOwnChests, .control = "chest_info > open" }),
    addFaultRow("shopAllChests", { .command = "OpenAllChests", .reach = reachOwnChests, .control = "open_all" }),
    addFaultRow(
        "shopExtraCard", { .command = "CollectChestReward", .reach = reachTheExtraCardsReward, .control = "reward > ok" }),
};
