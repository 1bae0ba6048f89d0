/*
 * Makes the tutorial selection reachable by two addresses and from two menus, and asks the game
 * for the component whose constructor registers the screen tours.
 */
#include "install_introductions.h"

#include "gameplay_tutorial_controller.h"
#include "kit/route_manager.h"
#include "menu/menu_slots.h"
#include "screen_introductions.h"
#include "tutorial_selection.h"

void installIntroductions(Game& game)
{
    auto& routes = game.the<RouteManager>();
    // The pairs differ in address and level: -1 stands for the menu and -2 for the settings, which
    // later decides how the opening is reported.
    for (const auto& [address, level] : { std::pair("Menu/Tutorial", TutorialSelection::fromMenu),
             std::pair("Settings/Tutorial", TutorialSelection::fromSettings) })
        routes.add(address,
            [&game, level = level](const QString&) { TutorialSelection::show(game, { TournamentType::Tutorial, level }); });
    addMenuRow(game, 10, "tutorial", "question", "Menu/Tutorial");
    game.the<ViewSlots>().add("Match/Menu", 20, "Introductions/TutorialRow");
    game.the<GameplayTutorialController>();
    game.the<ScreenIntroductions>();
}
