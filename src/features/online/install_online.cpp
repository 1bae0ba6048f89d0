#include "install_online.h"

#include "kit/route_manager.h"
#include "match/game_state_manager.h"

void installOnline(Game& game)
{
    auto& entry = game.the<GameStateManager>();
    auto& routes = game.the<RouteManager>();
    routes.add("Match/New", [&entry](const QString&) { entry.newGame(); });
    routes.add("Match/Resume/Normal", [&entry](const QString& id) { entry.resumeGame(id.toInt()); });
}
