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

static const bool shopRows[] = {
    addFaultRow("shopFreeGems", { .command = "CollectFreeItem", .reach = reachTheEndOfAFreeAd, .control = "ad > continue" }),
    addFaultRow("shopFreeTickets", { .command = "CollectFreeTicketItem", .reach = inTheShop(), .control = "free_tickets" }),
    addFaultRow("shopTickets", { .command = "BuyFromShop", .reach = inTheShop({ "ticket_road_pack2" }), .control = "yes" }),
    addFaultRow("shopMaster", { .command = "BuyFromShop", .reach = inTheShop({ "master_chest1" }), .control = "yes" }),
    addFaultRow("shopExchange", { .command = "Exchange", .reach = inTheShop({ "tournament_tickets_1" }), .control = "yes" }),
    addFaultRow("shopGiftCode", { .command = "GiftCodeHandler", .reach = reachATypedGiftCode, .control = "get_gift" }),
    addFaultRow("shopMoney",
        { .command = "BookPurchase", .reach = inTheShop({ "gem_shop1" }), .control = "buy", .asksAgain = true }),
};
