#include "user_normal_games.h"

#include "data/server_variables.h"
#include "data/user_data.h"
#include "data/user_game_data.h"

UserNormalGames::UserNormalGames(Game& game)
    : Component(game)
{
    connect(&the<UserGameData>(), &UserGameData::received, this, &UserNormalGames::take);
}

void UserNormalGames::take(const ServerObjectMap& currentGames)
{
    m_games.clear();
    for (const ServerObjectMap& map : readEach<ServerObjectMap>(currentGames, "normal_games")) {
        if (const auto online = UserNormalGame::newFrom(game(), map))
            m_games.push_back(*online);
        else
            logBad("a running game: " + map.error());
    }
    const int limit = the<ServerVariables>().getValue("max_open_games_count", 0);
    if (limit > 0 && gameCount() >= limit) emit gameLimitReached();
}

void UserNormalGames::forget(int id)
{
    std::erase_if(m_games, [id](const UserNormalGame& online) { return online.id == id; });
    emit the<UserGameData>().changed();
}

int UserNormalGames::gameCount() const
{
    return int(std::ranges::count_if(m_games, [this](const UserNormalGame& online) {
        if (online.gameType != NormalGameType::Normal) return false;
        return online.isFinished() ? online.firstUser : !the<UserData>().isMe(online.expiredViewer);
    }));
}
