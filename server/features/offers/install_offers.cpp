#include "install_offers.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/purchases/sales.h"

static constexpr int starterPack = 1;
static constexpr int flashDeal = 2;

namespace {

/** The last time that a bundle was offered to a player. It is kept under the bundle's id. */
struct MadeOffer {
    static constexpr auto key = "offer";
    qint64 start = 0; ///< 0: never
    bool bought = false;

    template <class Fields> void fields(Fields& field)
    {
        field("start", start);
        field("bought", bought);
    }
};

}

/** The bundle as it is on offer for this player now, if it is; or still was so many seconds ago. */
static std::optional<ServerObjectMap> runningOffer(const PlayerRecord& player, int id, int grace = 0)
{
    const auto made = player.load<MadeOffer>(QString::number(id));
    for (ServerObjectMap bundle : configuration().record().get<ServerObjectArray>("allShopBundles").maps()) {
        const qint64 end = made.start + (bundle.get<qint32>("duration") + grace) * qint64(1000);
        if (bundle.get<qint32>("id") == id && !made.bought && player.server().now() < end)
            return bundle.put("start_time", made.start);
    }
    return {};
}

static void beginOffer(PlayerRecord& player, int id)
{
    player.save(MadeOffer { player.server().now() }, QString::number(id));
}

static ServerObjectMap offersAtLogin(PlayerRecord& player)
{
    if (player.load<MadeOffer>(QString::number(starterPack)).start == 0) beginOffer(player, starterPack);
    ServerObjectArray offers;
    for (int id : { starterPack, flashDeal })
        if (const auto offer = runningOffer(player, id)) offers.add(*offer);
    return ServerObjectMap().put("shopBundles", offers);
}

/** Once a day at most, and not for beginners. */
static void pushFlashDeal(PlayerRecord player)
{
    constexpr qint64 day = 24 * 3600 * 1000;
    if (player.level() < 3 || player.server().now() < player.load<MadeOffer>(QString::number(flashDeal)).start + day) return;
    beginOffer(player, flashDeal);
    player.push("SBD_ActiveBundle", *runningOffer(player, flashDeal));
}

static std::optional<Sale> sellOffer(PlayerRecord& player, int id)
{
    constexpr int timeToPay = 30 * 24 * 3600; // who has paid gets it, also when the receipt has waited for the player
    const auto offer = runningOffer(player, id, timeToPay);
    if (!offer) return {};
    player.save(MadeOffer { offer->get<qint64>("start_time"), true }, QString::number(id));
    return Sale { 1, offer->get<QString>("slug"), rewardsIn(offer->get<ServerObjectMap>("rewards")) };
}

void installOffers(Server& server)
{
    server.options.addHelp(
        "Offers show from level 2 on: a starter pack for three days. From level 3 on, a flash deal comes once a\n"
        "day to who is in the menu with less than 20 gems, sees a leaderboard from its fourth place, or the\n"
        "tables of golden nights.");
    server.userData.add(offersAtLogin);
    server.the<Sales>().add("bundle", sellOffer);
    server.homeData.add([](PlayerRecord& player) {
        if (player.amount("gem") < 20) pushFlashDeal(player);
        return ServerObjectMap();
    });
    server.handler("ShopBundleHandler")
        .on("RequestActiveLeaderboardBundle",
            [](Player& player, const ServerObjectMap& request) {
                if (request.get<qint32>("rank") == 4) pushFlashDeal(PlayerRecord(player));
                return std::nullopt;
            })
        .on("RequestActiveGoldenNightBundle", [](Player& player, const ServerObjectMap&) {
            pushFlashDeal(PlayerRecord(player));
            return std::nullopt;
        });
}
