#include "coin_goods.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

namespace {

struct GoodsSold {
    static constexpr auto key = "goods_sold";

    std::map<QString, int> byName;

    template <class Fields> void fields(Fields& field) { field("by_name", byName); }
};

}

std::vector<CoinGood> CoinGood::all(Server& server)
{
    auto goods = readEach<CoinGood>(serverFile("coinshop/goods"), "goods");
    auto sold = server.commonRecord().load<GoodsSold>();
    const QString pictures = QString("http://127.0.0.1:%1/content/master/statics/goods/").arg(server.settings().httpPort);
    for (CoinGood& good : goods) {
        good.stock = std::max(0, good.stock - sold.byName[good.name]);
        good.image.prepend(pictures);
    }
    return goods;
}

void CoinGood::sellOne(Server& server) const
{
    auto sold = server.commonRecord().load<GoodsSold>();
    ++sold.byName[name];
    server.commonRecord().save(sold);
}
