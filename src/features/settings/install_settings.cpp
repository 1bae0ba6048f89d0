#include "install_settings.h"

#include "change_language_dialog.h"
#include "data/user_settings.h"
#include "dialog_options.h"
#include "kit/dialog_manager.h"
#include "kit/menu_indicators_manager.h"
#include "kit/route_manager.h"
#include "kit/support_service.h"
#include "link/reply_steps.h"
#include "menu/menu_slots.h"
#include "social_links.h"

void installSettings(Game& game)
{
    auto& routes = game.the<RouteManager>();
    routes.add("Settings/Options", [&game](const QString&) { game.the<DialogManager>().spawnOnce<DialogOptions>(); });
    routes.add(
        "Settings/Language", [&game](const QString&) { game.the<DialogManager>().spawnOnce<ChangeLanguageDialog>(); });
    routes.add("Settings/Support", [&game](const QString&) { game.the<SupportService>().openSupportLink(); });
    addMenuRow(game, 30, "setting", "settings", "Settings/Options");
    addMenuRow(game, 40, "support", "support", "Settings/Support");

    game.the<ViewSlots>().add(MenuSlot::links, 10, "Settings/RewardLinks");
    game.the<HomeSteps>().share(26, "social links", [&game](const ServerObjectMap&) {
        game.the<MenuIndicatorsManager>().addIndicateValue(
            MenuIndicatorsManager::Rewards, game.the<SocialLinks>().uncollected());
        return true;
    });

    // A reply without settings takes them all away
    const auto keep = [&game](const ServerObjectMap& reply) {
        game.the<UserSettingsManager>().initialize(readEach<UserSetting>(reply, "user_settings"));
        return true;
    };
    game.the<LoginSteps>().add(6, "user settings", keep);
    game.the<HomeSteps>().add(4, "user settings", keep);
}
