/*
 * Hooks the coin shop into the menu and the shop by registering its views in slots and two routes
 * by name. The ranking route opens a dialog, while the shop route only emits `wanted` and leaves
 * the rest to its listeners.
 */
#include "install_coinshop.h"

#include "coin_leaderboard_dialog.h"
#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "menu/menu_slots.h"
#include "purchases/shop.h"
#include "user_velmora_shop_manager.h"

void installCoinshop(Game& game)
{
    auto& places = game.the<ViewSlots>();
    places.add(MenuSlot::wallet, 10, "Coinshop/CoinBanner");
    places.add(ShopSlot::secondPage, 10, "Coinshop/CoinShopPage");
    addMenuRow(game, 50, "coin_ranking", "coin", "Menu/CoinRanking");
    places.add(MenuSlot::options, 70, "Coinshop/VelmoraIdButton");

    auto& routes = game.the<RouteManager>();
    routes.add("Menu/CoinRanking", [&game](const QString&) { CoinLeaderboardDialog::show(game); });
    routes.add("Menu/Shop/Coins", [&shop = game.the<UserVelmoraShopManager>()](const QString&) { emit shop.wanted(); });
}
