#pragma once

#include "coin_shop_records.h"
#include "link/command.h"

/** A list that travels as JSON in a text. With "no_item" it is empty. */
template <class Item> struct CoinShopList {
    std::vector<Item> items; ///< those that make sense
    int sent = 0;

    template <class Fields> void fields(Fields& field)
    {
        ServerObjectArray list;
        field("items", asJson(list));
        items = readEach<Item>(ServerObjectMap().put("items", list), "items");
        sent = int(list.size());
    }
};
using GoodsReply = CoinShopList<VelmoraShopItemData>;
using OrdersReply = CoinShopList<VelmoraUserPurchaseData>;

struct CoinPurchaseReply {
    QString response;
    VelmoraUserPurchaseData order;
    qint64 coin = 0;

    bool isOk() const { return response == "ok"; }

    template <class Fields> void fields(Fields& field)
    {
        field("response", response);
        if (!isOk()) return;
        field(required("item"), asJson(order));
        field(required("coin"), coin);
    }
};

/** The requests of the coin shop. Balance and orders are in the `UserVelmoraShopManager` when the answer comes. */
class VelmoraCoinHandler {
public:
    explicit VelmoraCoinHandler(Game& game)
        : m_game(game)
    {
    }

    void getUserCoin();
    Outcome<Answer<GoodsReply>> getShopItems(int batchSize, int batchNumber);
    Outcome<Answer<GoodsReply>> getAllItems();
    Outcome<Answer<OrdersReply>> getUserHistory();
    Outcome<Answer<CoinPurchaseReply>> purchase(qint64 itemId, int addressId);
    Outcome<Answer<>> getCoinLeaderboard();

private:
    Game& m_game;
};
