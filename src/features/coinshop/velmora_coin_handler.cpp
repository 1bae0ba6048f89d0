/*
 * Sends the coin shop's requests and books their replies. A command joins the server call, the
 * type of its reply and, where the manager must learn of it, a booking function; the methods add
 * the arguments and pass on the outcome. Balance and orders thus reach UserVelmoraShopManager
 * whichever caller asked.
 */
#include "velmora_coin_handler.h"

#include "link/analytics.h"
#include "studio/velmora_coins.h"
#include "user_velmora_shop_manager.h"

static CommandTerms coinTerms(const QString& name)
{
    return {
        .handler = "VelmoraCoin",
        .name = name,
        .underHandler = true,
        .test = ErrorTest::NoneOrAbsent,
        .otherwise = Unexpected::Tell,
    };
}

static void bookCoins(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    // A reply without a readable amount leaves the old balance standing instead of setting 0.
    if (const auto amount = read<qint64>(reply, "amount")) game.the<UserVelmoraShopManager>().setBalance(*amount);
}

static void bookOrders(Game& game, const OrdersReply& reply, const ServerObjectMap&)
{
    game.the<UserVelmoraShopManager>().setPurchases(reply.items);
}

static void bookOrder(Game& game, const CoinPurchaseReply& reply, const ServerObjectMap&)
{
    // In a refusal `coin` and `order` hold only their defaults; booking them would set the balance
    // to 0 and add an empty order.
    if (!reply.isOk()) return;
    auto& shop = game.the<UserVelmoraShopManager>();
    shop.setBalance(reply.coin);
    shop.addPurchase(reply.order);
    game.the<Analytics>().sinkEvent(
        Currency::VelmoraCoin, reply.order.boughtPrice, ResourceSource::VelmoraShop, QString::number(reply.order.item.id));
    game.the<VelmoraCoins>().getCoin(); // the holder goes by the platform, not by this reply
}

static const Command<> userCoin { coinTerms("GetUserCoin"), bookCoins };
static const Command<GoodsReply> shopItems { coinTerms("GetShopItems") };
static const Command<GoodsReply> allItems { coinTerms("GetAllItems") };
static const Command<OrdersReply> userHistory { coinTerms("GetUserHistory"), bookOrders };
static const Command<> coinLeaderboard { coinTerms("GetCoinLeaderboard") };
// Has terms of its own because the order dialog sorts the outcome itself: it tells `no_stock` from
// other refusals and has its own message for a lost answer.
static const Command<CoinPurchaseReply> coinPurchase {
    {
        .handler = "VelmoraCoin",
        .name = "Purchase",
        .underHandler = true,
        .test = ErrorTest::NoTest,
        .wait = Wait::Indicator,
        .tellsLoss = false,
        .pays = true,
    },
    bookOrder,
};

void VelmoraCoinHandler::getUserCoin()
{
    ask(m_game, userCoin);
}

Outcome<Answer<GoodsReply>> VelmoraCoinHandler::getShopItems(int batchSize, int batchNumber)
{
    return ask(m_game, shopItems, ServerObjectMap().put("batch_number", batchNumber).put("batch_size", batchSize));
}

Outcome<Answer<GoodsReply>> VelmoraCoinHandler::getAllItems()
{
    return ask(m_game, allItems);
}

Outcome<Answer<OrdersReply>> VelmoraCoinHandler::getUserHistory()
{
    return ask(m_game, userHistory);
}

// `itemId` is the id of the good here, unlike the member of that name in an order.
Outcome<Answer<CoinPurchaseReply>> VelmoraCoinHandler::purchase(qint64 itemId, int addressId)
{
    return ask(m_game, coinPurchase, ServerObjectMap().put("item_id", itemId).put("address_id", addressId));
}

Outcome<Answer<>> VelmoraCoinHandler::getCoinLeaderboard()
{
    return ask(m_game, coinLeaderboard);
}
