#include "install_ads.h"

#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/server.h"

namespace {

struct WatchedAds {
    static constexpr auto key = "ads";

    qint64 nextShop = 0;
    int games = 0;
    bool isBonusOffered = false;

    template <class Fields> void fields(Fields& field)
    {
        field("next_shop", nextShop);
        field("games", games);
        field("bonus_offered", isBonusOffered);
    }
};

}

static ServerObjectMap adSettings()
{
    return serverFile("ads/settings");
}

static ServerObjectMap shopAds(Player& player, const ServerObjectMap&)
{
    PlayerRecord record(player);
    auto watched = record.load<WatchedAds>();
    if (player.server().now() < watched.nextShop) return refuse("too_early");

    const int interval = adSettings().get<ServerObjectMap>("ads").get<qint32>("shop_interval");
    watched.nextShop = player.server().now() + interval * 900; // a little less: the game counts from before it asks
    record.save(watched);
    const int gems = adSettings().get<qint32>("shopGems");
    record.grant({ "gem", gems });
    return ServerObjectMap().put("reward", gems);
}

static ServerObjectMap extraBonusAds(Player& player, const ServerObjectMap&)
{
    PlayerRecord record(player);
    auto watched = record.load<WatchedAds>();
    if (!std::exchange(watched.isBonusOffered, false)) return refuse("not_offered");

    record.save(watched);
    const auto bonuses = readEach<ServerReward>(adSettings(), "bonuses");
    const ServerReward& bonus = bonuses[size_t(player.server().random().bounded(int(bonuses.size())))];
    record.grant(bonus);
    const auto [type, count] = bonus.older();
    return ServerObjectMap().put("reward", ServerObjectMap().put("type", type).put("count", count));
}

static void offerBonus(PlayerRecord record)
{
    auto watched = record.load<WatchedAds>();
    if (++watched.games % adSettings().get<qint32>("gamesPerBonus") == 0) {
        watched.isBonusOffered = true;
        record.push("ExtraAd_Show", {});
    }
    record.save(watched);
}

void installAds(Server& server)
{
    server.options.addHelp("After every third match that is played out the menu offers a bonus for an ad.");
    server.options.add({ "ads", "The test ads are \"empty\": none loads; or \"failing\": none shows.", "STATE" });
    server.handler("Ads").on("ShopAds", shopAds).on("ExtraBonusAds", extraBonusAds);
    server.on<GameFinished>([&server](GameFinished& game) {
        if (game.playedOut) offerBonus(server.record(game.player));
    });

    server.userData.add([&server](PlayerRecord&) {
        const auto state = ServerObjectMap().put("key", "test_ads").put("value", server.options.value("ads"));
        return ServerObjectMap()
            .put("ads", adSettings().get<ServerObjectMap>("ads"))
            .put("serverVariables", ServerObjectArray().add(state));
    });
    server.homeData.add([](PlayerRecord&) { return ServerObjectMap().put("should_show_ad_banners", true); });
}
