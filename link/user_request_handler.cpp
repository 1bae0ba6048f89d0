#include "user_request_handler.h"

#include "data/profile_cache.h"
#include "data/user_game_data.h"

UserRequestHandler::UserRequestHandler(Game& game)
    : RequestHandler(game, "User")
{
    on("GetUserGames", &UserRequestHandler::receiveGames);
    on("GetOpponentDetails", &UserRequestHandler::receiveOpponent);
}

void UserRequestHandler::getUserActiveGames()
{
    send(createCommand("GetUserGames"));
}

void UserRequestHandler::getOpponentDetails(int opponentId, int userGameId)
{
    send(createCommand("GetOpponentDetails").put("opponent_id", opponentId).put("user_game_id", userGameId));
}

void UserRequestHandler::receiveGames(const ServerObjectMap& reply)
{
    the<UserGameData>().gameListReceived(reply.get<ServerObjectMap>("current_games"));
    emit userActiveGamesReceived();
}

void UserRequestHandler::receiveOpponent(const ServerObjectMap& reply)
{
    const auto opponent = read<UserProfileData>(reply.get<ServerObjectMap>("opponent"));
    if (opponent) the<ProfileCache>().cacheUser(*opponent);
}
