/*
 * Hooks the menu into the rest of the game. Apart from the scene, the addresses and two views'
 * entries, it leaves callbacks behind: they run when an address opens, when home or login replies
 * come, when content is gathered, or when an arrival step is due. The callbacks pass what they
 * read to the managers and keep nothing here.
 */
#include "install_menu.h"

#include "arrival_steps.h"
#include "content/content_bundle_manager.h"
#include "kit/loading.h"
#include "kit/menu_indicators_manager.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "link/reply_steps.h"
#include "menu_banners_controller.h"
#include "menu_slots.h"
#include "menu_ui_manager.h"
#include "popup_manager.h"
#include "wire/names.h"

using Tab = MenuUIManager::MenuTab;

static void addPlaces(Game& game)
{
    auto& routes = game.the<RouteManager>();
    // Each tab gets an address from its enum name, such as "Menu/Shop", so renaming an enumerator
    // changes the address that others use.
    for (const auto& [name, tab] : enumNames<Tab>())
        routes.add("Menu/" + name, [&game, tab = tab](const QString&) { game.the<MenuUIManager>().scrollTo(tab); });

    // `uri` is taken by value because `replace` changes it in place.
    QObject::connect(&routes, &RouteManager::opened, &routes, [&game](QString uri, const QString& source) {
        // Without a source there is nothing to report.
        if (source.isEmpty()) return;
        // "Menu/Shop" opened from "push" is told as "RouterSystem:push:Menu_Shop:Open"; the slash
        // becomes an underscore.
        game.the<Analytics>().desingEvent("RouterSystem:" + source + ':' + uri.replace('/', '_') + ":Open");
    });
}

/** Rewards that wait, and kinds of chests that the player has. */
static int rewardCount(const ServerObjectMap& reply)
{
    const auto chests = reply.get<ServerObjectMap>("userChests");
    int count = reply.get<ServerObjectArray>("userRewards").size();
    // A kind counts once, however many the player has: 3 rewards with chests of 2, 0 and 5 make 3
    // + 2 = 5.
    for (const char* chest : { "chest1", "chest2", "chest3" })
        count += chests.get<int>(chest) > 0;
    return count;
}

static void addSteps(Game& game)
{
    auto& steps = game.the<HomeSteps>();
    steps.add(23, "rewards badge", [&game](const ServerObjectMap& reply) {
        game.the<MenuIndicatorsManager>().addIndicateValue(MenuIndicatorsManager::Rewards, rewardCount(reply), true);
        return true;
    });
    steps.add(24, "popups", [&game](const ServerObjectMap& reply) {
        QStringList ids;
        for (const ServerObjectMap& popup : reply.get<ServerObjectArray>("popup_dialogs").maps())
            ids << popup.get<QString>("identifier");
        // The list is handed over even when it is empty, so the manager hears of that too.
        game.the<PopupManager>().popupListReceived(ids);
        return true;
    });
}

static void addBanners(Game& game)
{
    auto& banners = game.the<MenuBannersController>();
    game.the<LoginSteps>().add(34, "banners", [&banners](const ServerObjectMap& reply) {
        // The records replace the former ones as a whole, in the server's order.
        banners.setData(readEach<MenuBannerData>(reply, "mainMenuBanners"));
        return true;
    });
    banners.addContent();
}

static void addBackground(Game& game)
{
    auto& hub = game.the<MenuUIManager>();
    const auto take = [&hub](const ContentAsset& picture) { hub.background = picture.files.value(picture.key); };
    game.the<ContentBundleManager>().add(8, [&hub, take] {
        // Cleared first, so that an earlier picture doesn't stay when no new one is delivered.
        hub.background.clear();
        return ContentGroup { .assets = { { "menu_object_background", take } } };
    });
}

void installMenu(Game& game)
{
    game.the<Loading>().addScene("Menu", "Menu/MenuScene");
    addPlaces(game);
    addSteps(game);
    addBanners(game);
    addBackground(game);
    game.the<ViewSlots>().add(MenuSlot::header, 10, "Menu/LevelBar");
    // As `Unasked`, it is passed over once a dialog has been seen during a step of this visit.
    game.the<ArrivalSteps>().add(
        ArrivalStep::ServerPopup, [&game] { return game.the<PopupManager>().showNext(); }, ArrivalSteps::Unasked);
}
