/*
 * Adds a fault row for the shop's ad, reached by requesting it, waiting until it is ready and
 * showing it.
 */
#include "ads/ads.h"
#include "support/fault_table.h"

static void watchTheShopsAd(Walk& walk)
{
    walk.start();
    auto& ads = walk.the<Ads>();
    ads.requestAds(Ads::Shop);
    walk.until([&] { return ads.isAdReady(Ads::Shop); });
    ads.showAds(Ads::Shop);
}

static const bool shopAd
    = addFaultRow("shopAd", { .command = "ShopAds", .reach = watchTheShopsAd, .control = "ad > continue" });
