/*
 * Connects the offers with the rest of the game: the login reply and later pushes fill
 * OffersManager, OfferLooks names the bundles to load, and the views, the popup and the carousel's
 * banner draw on both. All of it is registered once, as callbacks that run later.
 */
#include "install_offers.h"

#include "data/database.h"
#include "link/reply_steps.h"
#include "link/service.h"
#include "menu/arrival_steps.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_slots.h"
#include "offer_banner_controller.h"
#include "offer_looks.h"
#include "offers_manager.h"
#include "purchases/shop.h"

// The callbacks outlive this call. What they hold by reference are the game's own components, not
// locals.
static void listenForOffers(Game& game, OffersManager& offers, OfferLooks& looks)
{
    game.the<LoginSteps>().add(32, "offers", [&](const ServerObjectMap& reply) {
        // The catalogue is set before the offers come in, so their looks can be found from the
        // start.
        looks.setCatalogue(game.the<Database>().get<ShopCatalogue>().bundles);
        offers.initialize(readEach<shopBundleClass>(reply, "shopBundles"));
        return true;
    });
    game.the<Service>().on(&offers, "SBD_ActiveBundle", [&offers](const ServerObjectMap& push) {
        // A push that can't be read as an offer is dropped.
        if (const auto offer = read<shopBundleClass>(push)) offers.loadOffer(*offer);
    });
    game.the<ContentBundleManager>().add(9, [&] { return looks.looksOf(offers.bundlesByPriority()); });
    game.the<ContentBundleManager>().add(13, [&looks] { return looks.backgrounds(); });
}

void installOffers(Game& game)
{
    auto& offers = game.the<OffersManager>();
    auto& looks = game.the<OfferLooks>();
    listenForOffers(game, offers, looks);

    auto& views = game.the<ViewSlots>();
    views.add(MenuSlot::leftRail, 10, "Offers/OfferIcon");
    views.add(MenuSlot::leftRail, 20, "Offers/OfferIcon", { { "forStarterPack", true } });
    views.add(ShopSlot::top, 10, "Offers/ShopOffers");
    game.the<ArrivalSteps>().add(
        ArrivalStep::Offer, [&offers] { return offers.showPopupOfferWithPriority(); }, ArrivalSteps::Unasked);

    game.the<MenuBannersController>().addKind(
        "Offer", [&looks, &banner = game.the<OfferBannerController>()]() -> std::optional<CarouselBanner> {
            // More than a question: it may start a turn and set the timer for the next refresh. An
            // offer whose look isn't there yields no banner.
            const shopBundleClass* offer = banner.shouldCreate();
            if (!offer || !looks.has(offer->prefabId)) return {};
            return CarouselBanner { "offer", "Offers/OfferBanner", { { "offerId", offer->id } } };
        });
}
