/*
 * Lists the goods of the coin shop with their remaining stock, and counts what is sold. The goods
 * file stays as it is: sales are counted by name in the common record and subtracted whenever the
 * list is read.
 */
#include "coin_goods.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

namespace {

/** Three days after the first sale all that was sold is there again. */
struct GoodsSold {
    static constexpr auto key = "goods_sold";
    static constexpr qint64 restocking = 3 * 24 * 3600'000;

    qint64 since = 0;
    std::map<QString, int> byName {};

    static GoodsSold of(Server& server)
    {
        const auto sold = server.commonRecord().load<GoodsSold>();
        // A period that is over, or was never begun, gives an empty count from now on. Only
        // `sellOne` saves it, so looking at the goods does not start the three days.
        return server.now() < sold.since + restocking ? sold : GoodsSold { .since = server.now() };
    }

    template <class Fields> void fields(Fields& field)
    {
        field("since", since);
        field("by_name", byName);
    }
};

}

std::vector<CoinGood> CoinGood::all(Server& server)
{
    auto goods = readEach<CoinGood>(serverFile("coinshop/goods"), "goods");
    auto sold = GoodsSold::of(server);
    const QString pictures = QString("http://127.0.0.1:%1/content/master/statics/goods/").arg(server.settings().httpPort);
    for (CoinGood& good : goods) {
        // With 5 in the file and 2 sold, 3 are left. The floor of 0 matters when the file's number
        // is lowered below what was sold.
        good.stock = std::max(0, good.stock - sold.byName[good.name]);
        good.image.prepend(pictures);
    }
    return goods;
}

void CoinGood::sellOne(Server& server) const
{
    auto sold = GoodsSold::of(server);
    ++sold.byName[name];
    server.commonRecord().save(sold);
}
