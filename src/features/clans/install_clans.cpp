#include "install_clans.h"

#include "clan_manager.h"
#include "clan_post.h"
#include "clan_tournament_manager.h"
#include "kit/route_manager.h"
#include "kit/view_slots.h"
#include "link/reply_steps.h"
#include "menu/menu_ui_manager.h"

void installClans(Game& game)
{
    game.the<ClanPost>(); // listens from the login on
    auto& clans = game.the<ClanManager>();
    auto& tournament = game.the<ClanTournamentManager>();
    game.the<LoginSteps>().add(49, "clan_data", [&clans](const ServerObjectMap& reply) {
        clans.updateClanData(read<ClanData>(reply, "clan_data"));
        return true;
    });

    auto& menu = game.the<MenuUIManager>();
    menu.setPage(MenuUIManager::Clan, "Clans/ClanPage");
    QObject::connect(&menu, &MenuUIManager::tabChanged, &clans, [&] {
        if (menu.currentTab() != MenuUIManager::Clan) return;
        clans.requestState();
        tournament.onClanShow();
    });
    game.the<RouteManager>().add("Menu/ClanTournament", [&](const QString&) {
        menu.scrollTo(MenuUIManager::Clan);
        tournament.showResult();
    });

    auto& views = game.the<ViewSlots>();
    views.add("Profile/Clan", 10, "Clans/ProfileClanPanel");
    views.add("Chat/ClanRequest", 10, "Clans/JoinClanChatMessageBox");
    views.add("Chat/ClanChallenge", 10, "Clans/ClanChatChallenge");
}
