#include "install_online.h"

#include "game_actions.h"
#include "games.h"
#include "server/core/server.h"

void installOnline(Server& server)
{
    server.migrate("online games", // files from before there were named migrations have the table already
        { "CREATE TABLE IF NOT EXISTS online_games (id INTEGER PRIMARY KEY AUTOINCREMENT, user1 INTEGER, user2 INTEGER, "
          "game TEXT)" });
    server.atStart([&server] { Games(server).start(); });
    server.on<ScriptedChallenge>([&server](ScriptedChallenge& challenge) { Games(server).begin(challenge); });
    server.currentGames.add([](PlayerRecord& player) {
        return ServerObjectMap().put("normal_games", Games(player.server()).running(player.id()));
    });
    addGameActions(server.handler("GameActions"));
}
