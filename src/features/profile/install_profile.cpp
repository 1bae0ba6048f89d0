#include "install_profile.h"

#include "data/user_data.h"
#include "dialog_profile.h"
#include "kit/route_manager.h"
#include "menu/menu_ui_manager.h"

void installProfile(Game& game)
{
    const auto open = [&game](const QString& id) {
        DialogProfile::show(game, id.isEmpty() ? game.the<UserData>().userID() : id.toInt());
    };
    game.the<RouteManager>().add("Profile", open);
    game.the<RouteManager>().add("Menu/Profile", open);
    game.the<MenuUIManager>().offer(MenuUIManager::Avatar, 1, "Menu/Profile");
}
