/*
 * Runs the coin shop: lists goods in batches or as a whole, sells them for studio coins, tells a
 * player's past orders and balance, and ranks the richest accounts. Orders live in the buyer's own
 * record as one list, which a purchase loads, extends and saves as a whole. How far a parcel has
 * come is not kept but worked out from the order's age when it is told. A purchase goes through
 * its refusals first, then charges, then records the order.
 */
#include "install_coinshop.h"

#include "address_book.h"
#include "coin_goods.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/studio/platform_pages.h"
#include "server/hubs/studio/studio_identity.h"
#include "wire/json.h"

#include <QDateTime>

namespace {

// Holds the good and the address by value, so an old order still tells what was bought, at what
// price and where it went after the address book changes.
struct KeptOrder {
    int id = 0;
    CoinGood good;
    KeptAddress to;
    qint64 placed = 0;
    qint64 trackingNumber = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("good", good);
        field("to", to);
        field("placed", placed);
        field("tracking_number", trackingNumber);
    }
};

struct KeptOrders {
    static constexpr auto key = "coin_orders";
    static constexpr bool isPaidFor = true;

    std::vector<KeptOrder> orders;

    template <class Fields> void fields(Fields& field) { field("orders", orders); }
};

}

/** Ordered, packed, on its way, delivered: a parcel moves on once a day. */
static ServerObjectMap orderAsTold(const PlayerRecord& buyer, const KeptOrder& order)
{
    // Whole days, as the division drops the rest: 50 hours give 2. The state told below stops at
    // 3, however old the order is.
    const qint64 days = (buyer.server().now() - order.placed) / (24 * 3600 * 1000);
    return ServerObjectMap()
        .put("id", order.id)
        .put("userId", buyer.id())
        .put("itemInventoryId", order.good.id)
        .put("state", int(std::min<qint64>(days, 3)))
        .put("boughtPrice", order.good.price)
        .put("trackingNumber", order.trackingNumber)
        .put("item", write(order.good))
        .put("address", order.to.address)
        .put("postalCode", order.to.postalCode)
        .put("receiverPhone", order.to.phone)
        .put("receiverName", order.to.receiver)
        .put("createdDate", QDateTime::fromMSecsSinceEpoch(order.placed, Qt::UTC).toString(Qt::ISODateWithMs));
}

// An empty list becomes the flag "no_item". Otherwise the goods or orders travel as JSON text
// inside a string, not as a nested array.
static ServerObjectMap itemsReply(const ServerObjectArray& items)
{
    if (items.isEmpty()) return ServerObjectMap().put("no_item", true);
    return ServerObjectMap().put("items", QString::fromUtf8(toJsonText(items)));
}

static ServerObjectMap getShopItems(Player& player, const ServerObjectMap& request)
{
    const auto goods = CoinGood::all(player.server());
    // Batches count from 0: size 10 and number 2 give rows 20 to 29. The size is 64 bits wide so
    // that the product cannot overflow.
    const qint64 size = request.get<qint32>("batch_size"), first = size * request.get<qint32>("batch_number");
    ServerObjectArray batch;
    for (qint64 row = std::max<qint64>(first, 0); row < std::min<qint64>(first + size, std::ssize(goods)); ++row)
        batch.add(write(goods[size_t(row)]));
    return itemsReply(batch);
}

static ServerObjectMap getAllItems(Player& player, const ServerObjectMap&)
{
    return itemsReply(write(CoinGood::all(player.server())));
}

static ServerObjectMap getUserHistory(Player& player, const ServerObjectMap&)
{
    const PlayerRecord buyer(player);
    ServerObjectArray orders;
    for (const KeptOrder& order : buyer.load<KeptOrders>().orders)
        orders.add(orderAsTold(buyer, order));
    return itemsReply(orders);
}

// Neither charges nor checks the stock; the caller must have done so.
static KeptOrder placeOrder(PlayerRecord& buyer, const CoinGood& good, const KeptAddress& to, qint64 placed)
{
    auto kept = buyer.load<KeptOrders>();
    // Ids count from 1 for each buyer. They stay unique because orders are appended and not
    // removed.
    const int id = int(kept.orders.size()) + 1;
    // The last four digits are the order's id and those before them the buyer's: order 3 of buyer
    // 12 gets 620000120003. The buyer's id is widened before it is multiplied, as the result
    // exceeds 32 bits.
    kept.orders.push_back({ id, good, to, placed, 620'000'000'000 + qint64(buyer.id()) * 10'000 + id });
    buyer.save(kept);
    good.sellOne(buyer.server());
    return kept.orders.back();
}

static ServerObjectMap purchaseGood(Player& player, const ServerObjectMap& request)
{
    const auto respond = [](const char* response) { return ServerObjectMap().put("response", response); };
    PlayerRecord buyer(player);
    const auto identity = buyer.load<StudioIdentity>();
    auto book = buyer.load<AddressBook>();
    // This points into the local book, as the found good does into the local list, so both must
    // live until the order is placed.
    const KeptAddress* to = book.find(request.get<qint32>("address_id"));
    const auto goods = CoinGood::all(player.server());
    const auto good = std::ranges::find(goods, request.get<qint64>("item_id"), &CoinGood::id);

    if (identity.phone.isEmpty() || identity.fullName.isEmpty()) return respond("no_account");
    if (!to) return respond("no_address");
    if (good == goods.end() || good->stock == 0) return respond("no_stock");
    // Charging comes after the other checks, so those refusals cost the buyer nothing.
    if (!buyer.charge(studioCoin, good->price)) return respond("not_enough_coin");
    const KeptOrder order = placeOrder(buyer, *good, *to, player.server().now());
    return respond("ok")
        .put("item", QString::fromUtf8(toJsonText(orderAsTold(buyer, order))))
        .put("coin", qint64(buyer.amount(studioCoin)));
}

static ServerObjectMap getUserCoin(Player& player, const ServerObjectMap&)
{
    return ServerObjectMap().put("amount", qint64(PlayerRecord(player).amount(studioCoin)));
}

/** Scripted players have savings from before the server's time. */
static ServerObjectMap getCoinLeaderboard(Player& player, const ServerObjectMap&)
{
    constexpr size_t longest = 50;
    Server& server = player.server();
    std::vector<std::pair<qint64, int>> ranking;
    for (QSqlQuery accounts = server.store().run("SELECT id FROM accounts"); accounts.next();) {
        const int id = accounts.value(0).toInt();
        // The savings follow from the id alone, so they are the same at each request and need no
        // storing. Id 1 gets 40 + 719 * 10 = 7230; the range is 40 to 9030.
        const qint64 coins
            = server.record(id).amount(studioCoin) + (ScriptedPlayer::find(id) ? 40 + id * 7919 % 900 * 10 : 0);
        if (coins > 0) ranking.emplace_back(coins, id);
    }
    // Pairs compare by coins first, so equal fortunes are ordered by the higher id.
    std::ranges::sort(ranking, std::greater());
    // Without the minimum, a short ranking would be filled up with entries for account 0.
    ranking.resize(std::min(ranking.size(), longest));

    ServerObjectArray users;
    for (const auto& [coins, id] : ranking)
        users.add(ServerObjectMap().put("userId", id).put("amount", coins).put("profile", server.record(id).profile()));
    return ServerObjectMap().put("users", users);
}

static void prepareBuyer(PlayerRecord& veteran)
{
    const KeptAddress home { 1, "Vera Veteran", "6 Lucky Lane - Brisundal", "1234512345", "09120000001" };
    veteran.save(AddressBook { { home }, home.id });
    veteran.change(studioCoin, 5000);
    // Ordered 50 hours ago, the parcel is in state 2. Nothing is charged for it, so the 5000 coins
    // stay whole. The shop needs at least three goods here.
    placeOrder(veteran, CoinGood::all(veteran.server()).at(2), home, veteran.server().now() - 50 * 3600 * 1000);
}

void installCoinshop(Server& server)
{
    addAddressCommands(server);
    server.handler("VelmoraCoin")
        .underItsName()
        .on("GetUserCoin", getUserCoin)
        .on("GetShopItems", getShopItems)
        .on("GetAllItems", getAllItems)
        .on("GetUserHistory", getUserHistory)
        .on("Purchase", purchaseGood)
        .on("GetCoinLeaderboard", getCoinLeaderboard);
    server.on<ShopWindowDressed>([&server](ShopWindowDressed& window) {
        for (const CoinGood& good : CoinGood::all(server))
            if (good.stock > 0 && window.pictures.size() < 9) window.pictures << good.image;
    });

    server.forVeteran("coinshop", prepareBuyer);
    server.options.addHelp(
        "The coin shop is the second page of the Shop tab; tournaments pay its coins. The veteran has 5000, an\n"
        "address and a parcel on its way. An order moves on once a day.");
}
