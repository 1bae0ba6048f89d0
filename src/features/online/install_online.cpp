#include "install_online.h"

#include "data/database.h"
#include "game_actions.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "online_cards.h"
#include "user_normal_games.h"

void installOnline(Game& game)
{
    game.the<LoginSteps>().add(
        17, "games", [&game](const ServerObjectMap& reply) { return game.the<Database>().init<NormalGamesManager>(reply); });
    game.the<UserNormalGames>(); // listens from the first list on

    auto& entry = game.the<GameActions>();
    auto& routes = game.the<RouteManager>();
    routes.add("Match/New", [&entry](const QString&) { entry.newGame(); });
    routes.add("Match/Resume/Normal", [&entry](const QString& id) { entry.resumeGame(id.toInt()); });
    routes.add("Match/Challenge", [&entry](const QString& id) { entry.challenge(id.toInt()); });
    game.the<OnlineCards>().joinMenu();
}
