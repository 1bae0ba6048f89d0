#include "install_match.h"

#include "data/game_data.h"
#include "game_state_manager.h"
#include "kit/loading.h"
#include "link/service.h"
#include "link/user_request_handler.h"
#include "match.h"

#include <QJsonDocument>

/** An opponent has played: a match that is on the screen goes on, any other shows in the list of games. */
static void receivePush(Game& game, const ServerObjectMap& push)
{
    if (push.get<QString>("type") != "Game") return;
    const int id = QJsonDocument::fromJson(push.get<QString>("d").toUtf8())["user_game_id"].toInt(-1);
    if (game.the<Match>().isShowing(GameType::Normal, id))
        game.the<GameStateManager>().resumeGame(id);
    else
        game.the<UserRequestHandler>().getUserActiveGames();
}

void installMatch(Game& game)
{
    game.the<Loading>().addScene("MainGameplay", "Match/GameplayScene");
    game.the<Match>();

    game.the<Service>().on("PushMessage", [&game](const ServerObjectMap& push) { receivePush(game, push); });
}
