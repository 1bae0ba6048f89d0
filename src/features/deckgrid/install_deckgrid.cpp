#include "install_deckgrid.h"

#include "deck_grid_game_manager.h"
#include "link/reply_steps.h"
#include "match/free_games.h"
#include "tournaments/tournament_games.h"

void installDeckgrid(Game& game)
{
    auto& grids = game.the<DeckGridGameManager>();
    game.the<LoginSteps>().add(44, "deck_grid_games", [&grids](const ServerObjectMap& reply) {
        grids.initialize(reply);
        return true;
    });
    auto& games = game.the<TournamentGames>();
    games.addPrice(GameType::DeckGrid, [&grids](int tournamentId) -> std::optional<int> {
        const auto grid = grids.getDeckGridGameDataByTournamentId(tournamentId);
        return grid ? std::optional(grid->entrancePrice) : std::nullopt;
    });
    games.addStart(GameType::DeckGrid, [&grids](int tournamentId) { grids.enter(tournamentId); });
    game.the<FreeGames>().add(GameType::DeckGrid,
        {
            .gameDataIds = [&grids] { return grids.freeGameDataIds(); },
            .play = [&grids] { grids.enter(std::nullopt); },
        });
}
