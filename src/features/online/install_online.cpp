#include "install_online.h"

#include "game_actions.h"
#include "kit/route_manager.h"
#include "online_cards.h"

void installOnline(Game& game)
{
    auto& entry = game.the<GameActions>();
    auto& routes = game.the<RouteManager>();
    routes.add("Match/New", [&entry](const QString&) { entry.newGame(); });
    routes.add("Match/Resume/Normal", [&entry](const QString& id) { entry.resumeGame(id.toInt()); });
    routes.add("Match/Challenge", [&entry](const QString& id) { entry.challenge(id.toInt()); });
    game.the<OnlineCards>().joinMenu();
}
