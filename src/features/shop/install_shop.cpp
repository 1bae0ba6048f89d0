#include "install_shop.h"

#include "assets_holder.h"
#include "content/content_bundle_manager.h"
#include "ingame_shop.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "match/game_state_manager.h"
#include "match/match.h"
#include "menu/arrival_steps.h"
#include "menu/menu_ui_manager.h"
#include "platform/app_store.h"
#include "purchases/shop.h"
#include "shop_free_item.h"
#include "shop_menu.h"

static void addShopPlaces(Game& game)
{
    auto& routes = game.the<RouteManager>();
    auto& menu = game.the<ShopMenu>();
    game.the<MenuUIManager>().setPage(MenuUIManager::Shop, "Shop/ShopTab");
    QObject::connect(
        &game.the<ArrivalSteps>(), &ArrivalSteps::menuBegins, &game, [&game] { ShopFreeItem::countAvailable(game); });
    for (const auto& [name, type] : enumNames<ShopItemType>())
        routes.add("Menu/Shop/" + name, [&menu, name](const QString&) { emit menu.sectionWanted(name); });
    routes.add("Shop/InGame", [&game](const QString& section) { IngameShop::showShop(game, section); });
}

static void addShopSteps(Game& game)
{
    game.the<LoginSteps>().add(13, "free items", [&game](const ServerObjectMap& reply) {
        auto& times = game.the<FreeItemTimes>();
        times.gems = reply.get<qint64>("free_item_last_collected") / 1000;
        times.tickets = reply.get<qint64>("free_ticket_last_collected") / 1000;
        return true;
    });
    game.the<HomeSteps>().add(26, "chest masters", [&game](const ServerObjectMap& reply) {
        game.the<ShopMenu>().setHasAllMasters(reply.get<bool>("has_all_chest_masters"));
        return true;
    });
    game.the<ContentBundleManager>().add(11, [&holder = game.the<AssetsHolder>()] {
        if (holder.isLoaded()) return ContentGroup {};
        return ContentGroup { .assets = { { "shop_assets_v2", std::bind_front(&AssetsHolder::load, &holder) } } };
    });
}

void installShop(Game& game)
{
    addShopPlaces(game);
    addShopSteps(game);
    game.the<AppStore>().mayInterrupt = [&matches = game.the<GameStateManager>()] { return !matches.isLive(); };
    QObject::connect(&game.the<Shop>(), &Shop::purchaseSuccess, &game, [&game](const Purchase& purchase) {
        if (purchase.type == ShopItemType::gem) game.the<Match>().turn()->onGemBoughtSuccessful();
    });
}
