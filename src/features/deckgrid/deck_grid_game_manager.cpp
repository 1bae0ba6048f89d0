#include "deck_grid_game_manager.h"

#include "deck_grid_user_game.h"
#include "link/service.h"
#include "match/match.h"
#include "tournaments/tournaments_manager.h"

static std::vector<DeckGridGameData> playableGrids(const ServerObjectMap& reply, const QString& key)
{
    auto grids = readEach<DeckGridGameData>(reply, key);
    if (std::erase_if(grids, [](const DeckGridGameData& grid) { return !grid.gameBoard.isPlayable(); }))
        qWarning().noquote() << key + ": a board can't be played";
    return grids;
}

void DeckGridGameManager::initialize(const ServerObjectMap& reply)
{
    if (reply.has("free_deck_grid_games")) m_freeGames = playableGrids(reply, "free_deck_grid_games");
    if (!reply.has("deck_grid_games")) return;
    m_games.clear();
    for (const DeckGridGameData& grid : playableGrids(reply, "deck_grid_games")) {
        if (the<TournamentsManager>().getTournamentControllerById(grid.tournamentId))
            m_games.push_back(grid);
        else
            qWarning("tournament not found for deck grid game with id %d", grid.id);
    }
}

Routine DeckGridGameManager::playMatch(std::optional<int> tournamentId)
{
    const auto start = co_await DeckGridRequestHandler(game()).playMatch(tournamentId);
    if (start.restarts) co_return;
    if (const auto grid = start ? definitionOf(start->deckGridGameId, start->isFree) : std::nullopt)
        co_return the<Match>().show(std::make_shared<DeckGridUserGame>(game(), *grid, *start));

    the<TournamentGames>().currentTournamentId.reset();
    if (start.error == "free_game_is_not_active") co_return the<Service>().reload();
    the<GameStateManager>().leaveWith("unexpected_error_occured", !start.lost());
}
