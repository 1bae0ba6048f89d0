#include "user_game_data.h"

#include "database.h"
#include "game_data.h"
#include "lookup.h"
#include "server_clock.h"
#include "tournament_kinds.h"
#include "user_data.h"

std::optional<std::vector<int>> prepareScores(const QString& text)
{
    std::vector<int> scores;
    for (const QString& score : text.split(',')) {
        bool isNumber = false;
        scores.push_back(score.toInt(&isNumber));
        if (!isNumber) return {};
    }
    return scores;
}

namespace {

struct CurrentGames {
    qint64 clock = 0;
    std::vector<ServerObjectMap> levels;
    UserGames others;

    template <class Fields> void fields(Fields& field)
    {
        field(required("clock"), clock);
        field("tournament_games", goodOnes(levels));
        field("deck_grid_games", goodOnes(others.deckGrid));
        field("physical_games", goodOnes(others.physical));
        field("free_physical_games", goodOnes(others.freePhysical));
        field("free_deck_grid_games", goodOnes(others.freeDeckGrid));
    }
};

}

/** Which of the level games one is: by the definition of its tournament. */
static GameType typeOfLevelGame(const Database& database, const ServerObjectMap& game)
{
    const auto type = read<TournamentType>(game, "tournament_id").value_or(TournamentType::None);
    const auto tournament = database.get<TournamentKinds>().getTournamentData(type);
    const auto definition = database.get<GameDataManager>().get(tournament.value_or(TournamentClass()).gameDataId);
    return definition ? definition->gameType : GameType::None;
}

template <class T> static void add(std::vector<T>& games, const std::optional<T>& game, const ServerObjectMap& map)
{
    if (game)
        games.push_back(*game);
    else
        logBad("a running game: " + map.error());
}

UserGameData::UserGameData(Game& game)
    : m_game(game)
{
    connect(&game.the<UserData>(), &UserData::initialized, this, [this] { // it may be another player
        m_games = {};
        m_isKnown = false;
        emit received({});
        emit changed();
    });
}

bool UserGameData::gameListReceived(const ServerObjectMap& currentGames)
{
    const std::optional<CurrentGames> list = read<CurrentGames>(currentGames);
    if (!list) return false;
    m_game.the<ServerClock>().setServerClock(list->clock);

    m_isKnown = true;
    m_games = list->others;
    for (const ServerObjectMap& game : list->levels) {
        const GameType type = typeOfLevelGame(m_game.the<Database>(), game);
        if (type == GameType::Threshold) add(m_games.threshold, read<UserThresholdGame>(game), game);
        if (type == GameType::AI) add(m_games.ai, read<UserAIGame>(game), game);
    }
    emit received(currentGames);
    emit changed();
    return true;
}

void UserGameData::forgetLevel(int tournamentId)
{
    const auto isThis = [tournamentId](const UserThresholdGame& level) { return level.tournamentId == tournamentId; };
    if (std::erase_if(m_games.threshold, isThis) + std::erase_if(m_games.ai, isThis) > 0) emit changed();
}

void UserGameData::forgetGame(int gameDataId, std::optional<int> tournamentId)
{
    const auto isThis = [&](const CurrentUserTournamentGameData& game) {
        return game.gameDataId == gameDataId && game.tournamentId == tournamentId;
    };
    size_t forgotten = 0;
    for (auto* games : { &m_games.deckGrid, &m_games.physical, &m_games.freePhysical, &m_games.freeDeckGrid })
        forgotten += std::erase_if(*games, isThis);
    if (forgotten > 0) emit changed();
}

std::optional<CurrentUserTournamentGameData> UserGameData::unfinishedGame(int tournamentId) const
{
    const auto game = findBy(m_games.deckGrid, &CurrentUserTournamentGameData::tournamentId, tournamentId);
    return game ? game : findBy(m_games.physical, &CurrentUserTournamentGameData::tournamentId, tournamentId);
}
