#include "install_giftgrab.h"

#include "data/database.h"
#include "gift_grab.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "menu/menu_banners_controller.h"
#include "menu/menu_slots.h"

void installGiftgrab(Game& game)
{
    auto& giftGrab = game.the<GiftGrab>();
    auto& login = game.the<LoginSteps>();
    login.add(30, "gift grab settings", [&game](const ServerObjectMap& reply) {
        return game.the<Database>().init<giftGrabSettingsClass>(reply.get<ServerObjectMap>("giftGrabSettings"));
    });
    login.add(51, "gift grab status", [&giftGrab](const ServerObjectMap& reply) {
        giftGrab.setUserStatus(read<GiftGrabStatus>(reply, "giftGrabStatus"));
        return true;
    });
    game.the<Loading>().addScene("GiftGrab", "Giftgrab/GiftGrabScene");
    game.the<RouteManager>().add("Menu/GiftGrab", [&giftGrab](const QString&) { giftGrab.open(); });
    game.the<ViewSlots>().add(MenuSlot::rightRail, 20, "Giftgrab/GiftGrabIcon");
    game.the<MenuBannersController>().addKind(
        "GiftGrab", [] { return CarouselBanner { "giftGrab", "Giftgrab/GiftGrabBanner" }; });
}
