#include "install_ads.h"

#include "ads.h"
#include "banner_ads.h"
#include "link/reply_steps.h"
#include "platform/attribution_tracker.h"
#include "platform/platform_log.h"

void installAds(Game& game)
{
    auto& ads = game.the<Ads>();
    auto& banners = game.the<AdHelper>();
    const auto configure
        = [&ads](const ServerObjectMap& reply) { return ads.setPriorities(reply.get<ServerObjectMap>("ads")); };

    game.the<LoginSteps>().add(37, "ads", configure);
    game.the<HomeSteps>().add(28, "ad banners", [&banners](const ServerObjectMap& reply) {
        if (reply.has("should_show_ad_banners"))
            banners.isBannerAdActive = reply.get<bool>("should_show_ad_banners");
        else
            qCWarning(platformLog, "No should_show_ad_banners key in HomeData response");
        return true;
    });
    QObject::connect(
        &game.the<AttributionTracker>(), &AttributionTracker::answered, &ads, [configure](const ServerObjectMap& reply) {
            if (reply.has("use_velmora_purchaser")) configure(reply);
        });
}
