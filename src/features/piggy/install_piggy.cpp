/*
 * Connects the piggy bank to the rest of the game: server replies fill PiggyService, a purchase
 * empties it, and the route, slots, arrival step and banner bring it before the player. The login
 * reply carries the terms and the home reply the contents; the contents have to be set after the
 * terms, because setServiceData() drops whatever was held before.
 */
#include "install_piggy.h"

#include "kit/route_manager.h"
#include "link/analytics.h"
#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_slots.h"
#include "piggy_dialog.h"
#include "piggy_prompts.h"
#include "piggy_service.h"
#include "purchases/shop.h"

static void creditPiggy(Game& game, const Purchase& purchase)
{
    if (purchase.type != ShopItemType::piggy) return;
    game.the<Analytics>().desingEvent("Piggy:Buy", purchase.count);
    game.the<Shop>().celebrate(purchase, ResourceSource::Shop);
    // A purchase marked "is_former" is still logged and celebrated, but the present gems and an
    // open dialog stay as they are.
    if (!purchase.details.get<bool>("is_former")) {
        if (!purchase.held) game.the<PiggyService>().takeGems(); // else the server has told since what is in it
        if (auto* seller = game.the<DialogManager>().opened<PiggyDialog>()) seller->close(); // a late report leaves it open
    }
    game.the<MenuCarousel>().refresh();
}

void installPiggy(Game& game)
{
    auto& piggy = game.the<PiggyService>();
    game.the<LoginSteps>().add(57, "piggy", [&piggy](const ServerObjectMap& reply) {
        piggy.setServiceData(read<PiggyOffer>(reply, "piggy_data"));
        return true;
    });
    game.the<HomeSteps>().add(21, "piggy", [&piggy](const ServerObjectMap& reply) {
        piggy.setUserData(read<UserPiggyData>(reply, "userPiggyData"));
        // Follows setUserData() because a piggy whose time is over gets its skin only if its last
        // chance is due, and that depends on the gems just set.
        piggy.loadSkin();
        return true;
    });
    QObject::connect(
        &game.the<Shop>(), &Shop::purchaseSuccess, &piggy, [&game](const Purchase& it) { creditPiggy(game, it); });

    game.the<RouteManager>().add("Menu/Piggy",
        [&game](const QString&) { game.the<DialogManager>().spawnOnce<PiggyDialog>(DialogShowOption::ShowAfterAll); });
    game.the<ViewSlots>().add(MenuSlot::leftRail, 30, "Piggy/PiggyMenuIcon");
    game.the<ViewSlots>().add("Result/Piggy", 10, "Piggy/ResultPiggy");
    game.the<ArrivalSteps>().add(ArrivalStep::Piggy, [&prompts = game.the<PiggyPrompts>()] { return prompts.greet(); });
    game.the<MenuBannersController>().addKind("Piggy", [&piggy]() -> std::optional<CarouselBanner> {
        if (!piggy.isFull() || piggy.isSold()) return {};
        return CarouselBanner { "piggy", "Piggy/PiggyBanner" };
    });
}
