#include "install_social.h"

#include "dialog_chat.h"
#include "kit/route_manager.h"
#include "menu/menu_slots.h"
#include "social.h"

void installSocial(Game& game)
{
    auto& routes = game.the<RouteManager>();
    routes.add("Menu/Social", [&game](const QString&) { Social::show(game); });
    routes.add("Chat", [&game](const QString& id) { DialogChat::show(game, id.toInt()); });
    game.the<ViewSlots>().add(MenuSlot::afterPlay, 10, "Social/SocialIcon");
    game.the<ViewSlots>().add("Match/Menu", 10, "Social/MatchChatRow");
}
