#include "user_request_handler.h"

#include "data/profile_cache.h"
#include "data/user_game_data.h"

static void bookGames(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    game.the<UserGameData>().gameListReceived(reply.get<ServerObjectMap>("current_games"));
}

static void bookOpponent(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    const auto opponent = read<UserProfileData>(reply.get<ServerObjectMap>("opponent"));
    if (opponent) game.the<ProfileCache>().cacheUser(*opponent);
}

static void bookUser(Game& game, const ServerObjectMap& reply, const ServerObjectMap&)
{
    if (const auto user = read<UserProfileData>(reply, "user_info")) game.the<ProfileCache>().cacheUser(*user);
}

static const Command<> userGames {
    { .handler = "User", .name = "GetUserGames", .underHandler = true, .test = ErrorTest::NoTest }, bookGames
};
static const Command<> opponentDetails {
    { .handler = "User", .name = "GetOpponentDetails", .underHandler = true, .test = ErrorTest::NoTest }, bookOpponent
};
static const Command<> userDetails {
    { .handler = "User", .name = "GetUserDetails", .underHandler = true, .test = ErrorTest::NoTest }, bookUser
};

UserRequestHandler::UserRequestHandler(Game& game)
    : RequestHandler(game, "User")
{
}

Outcome<Answer<>> UserRequestHandler::getUserActiveGames(Wait wait)
{
    auto command = userGames;
    command.terms.wait = wait;
    return ask(game(), command);
}

void UserRequestHandler::getOpponentDetails(int opponentId, int userGameId)
{
    ask(game(), opponentDetails, ServerObjectMap().put("opponent_id", opponentId).put("user_game_id", userGameId));
}

Outcome<Answer<>> UserRequestHandler::getUserDetails(int userId)
{
    return ask(game(), userDetails, ServerObjectMap().put("user_id", userId));
}
