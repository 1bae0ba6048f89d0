#include "install_social.h"

#include "chat/club_status.h"
#include "dialog_chat.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "menu/menu_slots.h"
#include "social.h"

void installSocial(Game& game)
{
    game.the<HomeSteps>().add(25, "club status", [&game](const ServerObjectMap& reply) {
        game.the<ClubStatus>().isOn = read<bool>(reply, "clubStatus").value_or(true);
        return true;
    });

    auto& routes = game.the<RouteManager>();
    routes.add("Menu/Social", [&game](const QString&) { Social::show(game); });
    routes.add("Chat", [&game](const QString& id) { DialogChat::show(game, id.toInt()); });
    game.the<ViewSlots>().add(MenuSlot::afterPlay, 10, "Social/SocialIcon");
    game.the<ViewSlots>().add("Match/Menu", 10, "Social/MatchChatRow");
}
