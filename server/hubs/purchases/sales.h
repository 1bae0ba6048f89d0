#pragma once

#include "server/core/player_record.h"
#include "wire/shop_item.h"

#include <functional>
#include <map>

/** Null when there is none. Features bring their rows in a `login/NAME.json`; ids from 100 on are free. */
const shopItemClass* findShopItem(int id);

/** What a player gets for money. The game hears of it as a `Purchase`. */
struct Sale {
    int amount = 0;
    QString label {}; ///< names it for analytics
    ServerRewards rewards {}; ///< `Sales` grants them
    ServerObjectMap details {}; ///< whatever else the feature's other end wants to know
};

/**
 * All that is sold for money, in the test store. A feature says what buying a thing of its type does:
 *
 *     server.the<Sales>().add("piggy", [](PlayerRecord& player, int) -> std::optional<Sale> {
 *         const int gems = emptyPiggy(player);
 *         if (gems == 0) return {};
 *         return Sale { gems, "Piggy", { { "gem", gems } } };
 *     });
 *
 * That runs once for each receipt, however often the game hands it in.
 */
class Sales {
public:
    /** `id` is that of a row of this type in "shop", or for "bundle" an offer's. Nothing: it isn't for sale now. */
    using Sell = std::function<std::optional<Sale>(PlayerRecord& player, int id)>;

    void add(const QString& type, Sell sell);

    /** The answer to a receipt. */
    ServerObjectMap book(Player& player, const ServerObjectMap& request) const;

private:
    std::map<QString, Sell> m_sellers;
};
