/*
 * Lists a player's current games and describes an opponent, both in replies named "User" that
 * carry the command.
 */
#include "handlers.h"

#include "server/games/games.h"
#include "server/player.h"

Handler user()
{
    return Handler("User", Handler::Replies::UnderItsName)
        .on("GetUserGames",
            [](Player& player, const ServerObjectMap&) {
                return ServerObjectMap().put("current_games", Games(player.server()).currentGames(player.id().value()));
            })
        .on("GetOpponentDetails", [](Player& player, const ServerObjectMap& request) {
            // The game's id is handed back as it came; an opponent without an account is told as
            // an empty map.
            return ServerObjectMap()
                .put("user_game_id", request.get<qint32>("user_game_id"))
                .put("opponent", Games(player.server()).profile(request.get<qint32>("opponent_id")));
        });
}
