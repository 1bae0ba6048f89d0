#pragma once

#include "kit/view_slots.h"

// The menu knows no feature. Each brings itself, with a line in its install function:
//
//     an icon, a card, a bar    game.the<ViewSlots>().add(MenuSlot::leftRail, 30, "Piggy/PiggyMenuIcon");
//     a row of ☰                addMenuRow(game, 30, "setting", "settings", "Settings/Options");
//     the page of a tab         game.the<MenuUIManager>().setPage(MenuUIManager::Shop, "Shop/ShopTab");
//     what a button does        game.the<MenuUIManager>().offer(MenuUIManager::Avatar, 1, "Menu/Profile");
//     banners                   menu_carousel.h
//     cards of running games    running_games.h
//     what opens by itself      arrival_steps.h
//     a count on a tab          kit/menu_indicators_manager.h
//
// HomePage.sample.qml shows the home page with every place full: `./look HomePage extreme --shape 16`.

/** The places of the menu, the size of a view in each, and the numbers that are meant for whom. */
namespace MenuSlot {
inline constexpr char header[] = "Menu/Header"; ///< 200 x 60, beside the portrait: 10 experience
inline constexpr char wallet[] = "Home/Wallet"; ///< 280 x 144, a HeaderCounter: 10 coins
inline constexpr char progress[] = "Home/Progress"; ///< 576 x 144, one at a time: 10 journey, 20 battle pass
/** Four RailIcons: 10 offer, 20 starter pack, 30 piggy, 40 blog or ad. */
inline constexpr char leftRail[] = "Home/LeftRail";
/** Four RailIcons: 10 race, 15 board event, 20 gift grab, 30 external event, 40 golden ticket. */
inline constexpr char rightRail[] = "Home/RightRail";
inline constexpr char goals[] = "Home/Goals"; ///< two GoalCards, 504 x 144: 10 daily mission, 20 win track
inline constexpr char beforePlay[] = "Home/BeforePlay"; ///< a RailIcon: 10 premier league
inline constexpr char afterPlay[] = "Home/AfterPlay"; ///< a RailIcon: 10 social
/** MenuRows: 10 tutorial, 20 collection, 30 settings, 40 support, 50 coin ranking, 60 referral, 70 studio account. */
inline constexpr char options[] = "Home/Options";
inline constexpr char freeGames[] = "FreeGames/Track"; ///< 904 x 220, above the free games: 10 win track
inline constexpr char machines[] = "Rewards/Machines"; ///< up to 1008 wide, on the rewards page: 10 dice machines
inline constexpr char links[] = "Rewards/Links"; ///< the same, below them: 10 social links
}

/** A plain row of ☰. One that comes and goes, or has a count, is a view of its own in `MenuSlot::options`. */
inline void addMenuRow(Game& game, int order, const QString& textKey, const QString& picture, const QString& address)
{
    game.the<ViewSlots>().add(
        MenuSlot::options, order, "Menu/MenuRow", { { "label", textKey }, { "picture", picture }, { "address", address } });
}
