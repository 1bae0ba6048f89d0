/*
 * Answers three chest requests and sells chests. A kind of chest is looked up in the configuration
 * by its id, cards are drawn by the odds of that kind, and the player's record pays for the chest
 * and takes what was gained. Opening a single chest also keeps one missed card under the chest id,
 * which the later collect request grants or drops. Sold chests share that path from the drawing
 * on, without the charge for a chest already owned.
 */
#include "install_chests.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/purchases/sales.h"

namespace {

/** The card of the last opening that an ad may still earn. */
struct ExtraCard {
    static constexpr auto key = "extra_card";
    ServerRewards card;

    template <class Fields> void fields(Fields& field) { field("card", card); }
};

/** Empty for a kind that there isn't. */
ServerObjectMap chestKind(int id)
{
    for (const ServerObjectMap& kind : configuration().get<ServerObjectArray>("chests").maps())
        if (kind.get<qint32>("id") == id) return kind;
    return {};
}

QString chestResource(int id)
{
    return ServerReward::named("chest", id).resource;
}

/** What none of the odds takes is experience. */
ServerRewards drawCards(const ServerObjectMap& kind, int count, QRandomGenerator& random)
{
    // The first name is the prefix of the settings for chance and count, the second the resource
    // to grant. The three gem rows thus give one resource in separate amounts with separate odds.
    static const std::pair<QString, QString> prizes[] = { { "gem1", "gem" }, { "gem2", "gem" }, { "gem3", "gem" },
        { "token", "diceToken" }, { "prize_road_ticket", "prizeRoadTicket" }, { "dice_world_ticket", "diceWorldTicket" },
        { "realtime_ticket", "RealtimeTicket" } };
    const auto draw = [&]() -> ServerReward {
        // The lot is 0 to 99, and the chances are taken from it in turn until it falls below 0.
        // With chances of 20 and 10, a lot of 25 becomes 5 and then -5, so the second prize is
        // drawn.
        int lot = random.bounded(100);
        for (const auto& [name, resource] : prizes)
            if ((lot -= kind.get<qint32>(name + "_chance")) < 0) return { resource, kind.get<qint32>(name + "_count") };
        return { "exp", kind.get<qint32>("base_exp") + random.bounded(101) };
    };
    ServerRewards cards;
    std::generate_n(std::back_inserter(cards), count, draw);
    return cards;
}

/** Grants what is in one chest, and tells it. */
ServerObjectMap openOneChest(PlayerRecord& player, int id)
{
    constexpr int cardsInAChest = 9;
    QRandomGenerator& random = player.server().random();
    const ServerObjectMap kind = chestKind(id);
    const int turns = kind.get<qint32>("turns");
    const ServerRewards gained = drawCards(kind, turns, random);
    // The index drawn below needs at least one missed card, so turns has to be less than nine.
    // With 3 turns, 6 cards are missed.
    const ServerRewards missed = drawCards(kind, cardsInAChest - turns, random);
    const int extraTurn = random.bounded(int(missed.size()));
    player.grantAll(gained);
    // Kept under the chest id because that is how the collect request names it.
    player.save(ExtraCard { { missed.at(size_t(extraTurn)) } }, QString::number(id));
    ServerObjectMap result = accept().put("chest_id", id).put("turns", turns).put("extra_turn", extraTurn);
    return result.put("gained", write(gained)).put("missed", write(missed));
}

ServerObjectMap openChest(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const int id = request.get<qint32>("chest_id");
    // The kind is checked before the charge, so nothing is taken for an unknown one.
    if (chestKind(id).isEmpty() || !record.charge(chestResource(id), 1)) return refuse("no_chest");
    return openOneChest(record, id);
}

ServerObjectMap openAllChests(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const int id = request.get<qint32>("chest_id");
    const ServerObjectMap kind = chestKind(id);
    const int count = kind.isEmpty() ? 0 : record.amount(chestResource(id));
    if (count == 0 || !record.charge(chestResource(id), count)) return refuse("no_chest");
    // All cards are drawn in one go: 4 chests of 3 turns give 12. No missed cards are drawn here,
    // and so none is kept for an extra turn.
    const ServerRewards gained = drawCards(kind, count * kind.get<qint32>("turns"), player.server().random());
    record.grantAll(gained);
    return accept().put("chest_id", id).put("count", count).put("gained", write(gained));
}

ServerObjectMap collectChestReward(Player& player, const ServerObjectMap& request)
{
    PlayerRecord record(player);
    const QString chest = QString::number(request.get<qint32>("chest_id"));
    if (request.get<bool>("extra_turn")) record.grantAll(record.load<ExtraCard>(chest).card);
    // Dropped whether or not it was earned, so that one opening can't grant it twice.
    record.forget<ExtraCard>(chest);
    return accept();
}

}

void installChests(Server& server)
{
    server.handler("PlayerData")
        .on("OpenChest", openChest)
        .on("OpenAllChests", openAllChests)
        .on("CollectChestReward", collectChestReward);
    // The item's amount is used as the id of the chest, not as a number of chests; each sale opens
    // one.
    server.the<Sales>().add("chest", [](PlayerRecord& player, int id) {
        const shopItemClass& item = *findShopItem(id);
        return Sale { .amount = 1, .label = item.identifier, .details = openOneChest(player, item.amount) };
    });
}
