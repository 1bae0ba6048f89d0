#include "install_shop.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/masters/masters.h"
#include "server/hubs/purchases/sales.h"

namespace {

/** When a free item was last collected; kept under the item's name. */
struct FreeItemTaken {
    static constexpr auto key = "free_item";
    qint64 at = 0;

    template <class Fields> void fields(Fields& field) { field("at", at); }
};

/** Kept under the code. */
struct GiftCodeUse {
    static constexpr auto key = "gift_code";
    bool used = false;

    template <class Fields> void fields(Fields& field) { field("used", used); }
};

/** `item` is "free_item" or "free_ticket", which its variables and its key in replies are named after. */
Handler::Answer giveFreeItem(const QString& item, const QString& resource, const QString& tooEarly)
{
    return [=](Player& player, const ServerObjectMap&) {
        PlayerRecord record(player);
        const qint64 now = player.server().now();
        const qint64 pause = serverVariable("shop_" + item + "_seconds").toLongLong();
        if (now / 1000 < record.load<FreeItemTaken>(item).at / 1000 + pause)
            return refuse(tooEarly); // whole seconds, as the game counts
        record.save(FreeItemTaken { now }, item);
        record.grant({ resource, serverVariable("shop_" + item + "_amount").toInt() });
        return ServerObjectMap().put(item + "_last_collected", now);
    };
}

ServerObjectMap freeItemTimes(PlayerRecord& player)
{
    ServerObjectMap times;
    for (const QString item : { "free_item", "free_ticket" })
        if (const qint64 at = player.load<FreeItemTaken>(item).at) times.put(item + "_last_collected", at);
    return times;
}

/** That a master chest may still hold for the player. */
std::vector<ServerMaster> missingMasters(const PlayerRecord& player)
{
    std::vector<ServerMaster> missing;
    std::ranges::copy_if(ServerMaster::all(), std::back_inserter(missing), [&](const ServerMaster& master) {
        return master.source() == "master_chest" && !player.has("diceMaster", master.id);
    });
    return missing;
}

ServerObjectMap sellMasterChest(PlayerRecord& player, const shopItemClass& item, ServerObjectMap reply)
{
    std::vector<ServerMaster> missing = missingMasters(player);
    if (missing.empty()) return refuse("no_master");
    if (!player.charge("diceToken", item.price)) return refuse("not enough token");

    std::shuffle(missing.begin(), missing.end(), player.server().random());
    const ServerMaster& won = missing.front();
    player.grant({ "diceMaster", won.id });
    std::vector<qint32> missed;
    for (size_t other = 1; other < std::min<size_t>(missing.size(), 9); ++other)
        missed.push_back(missing[other].id);
    reply.put("chest_id", item.amount).put("chest_type", "master_chest").put("master", won.placeFor(player));
    return reply.put("chestResult", ServerObjectMap().put("newMasterID", won.id).put("missed", missed));
}

ServerObjectMap buyFromShop(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const shopItemClass* item = findShopItem(request.get<qint32>("shop_id"));
    if (!item) return refuse("not_for_sale");
    const QString type = nameOf(item->type);
    const auto reply
        = accept().put("type", type).put("shop_id", item->id).put("amount", item->amount).put("price", item->price);
    if (item->type == ShopItemType::master_chest) return sellMasterChest(record, *item, reply);
    if (!type.endsWith("Ticket")) return refuse("not_for_sale");
    if (!record.charge("gem", item->price)) return refuse("not enough gem");
    record.grant(ServerReward::named(type, item->amount));
    return reply;
}

ServerObjectMap exchangeGems(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    for (const ServerObjectMap& pack : configuration().get<ServerObjectArray>("exchange_items").maps()) {
        if (pack.get<qint32>("id") != request.get<qint32>("exchange_id")) continue;
        const auto costs = pack.get<ServerObjectMap>("costs"), earns = pack.get<ServerObjectMap>("earns");
        if (!record.charge("gem", std::abs(costs.get<qint32>("gem")))) return refuse("not enough gem");
        record.grantAll(rewardsIn(earns));
        return ServerObjectMap().put("costs", costs).put("earns", earns);
    }
    return refuse("not_for_sale");
}

ServerObjectMap redeemGiftCode(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const QString code = request.get<QString>("gift_code");
    const ServerObjectMap codes = serverFile("shop/gift_codes");
    if (!codes.has(code)) return refuse("invalid_code");
    if (record.load<GiftCodeUse>(code).used) return refuse("already_used");
    record.save(GiftCodeUse { true }, code);
    const ServerRewards items = rewardsIn(codes.get<ServerObjectMap>(code));
    record.grantAll(items);
    return ServerObjectMap().put("items", write(items));
}

}

void installShop(Server& server)
{
    server.handler("Shop").on("BuyFromShop", buyFromShop).on("Exchange", exchangeGems);
    server.handler("PlayerData")
        .on("CollectFreeItem", giveFreeItem("free_item", "gem", "free_item_already_collected"))
        .on("CollectFreeTicketItem", giveFreeItem("free_ticket", "ticket", "free_ticket_item_already_collected"));
    server.handler("GiftCodeHandler").always(redeemGiftCode);
    server.userData.add(freeItemTimes);
    server.homeData.add(
        [](PlayerRecord& player) { return ServerObjectMap().put("has_all_chest_masters", missingMasters(player).empty()); });
    server.the<Sales>().add("gem", [](PlayerRecord&, int id) {
        const shopItemClass& pack = *findShopItem(id);
        const int gems = pack.amount + pack.extraValue;
        return Sale { gems, pack.identifier, { { "gem", gems } } };
    });

    server.options.addHelp("The shop's gift code \"welcome\" works once for each player. Its store takes no money.");
    server.forVeteran("shop", [](PlayerRecord& player) {
        player.grantAll({ { "silverChest", 3 }, { "goldChest", 2 }, { "rubyChest", 1 }, { "diceToken", 90 } });
    });
}
