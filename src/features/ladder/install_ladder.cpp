#include "install_ladder.h"

#include "link/reply_steps.h"
#include "match/free_games.h"
#include "physical_game_manager.h"
#include "tournaments/tournament_games.h"

void installLadder(Game& game)
{
    auto& ladders = game.the<PhysicalGameManager>();
    game.the<LoginSteps>().add(42, "physical_games", [&ladders](const ServerObjectMap& reply) {
        ladders.initialize(reply);
        return true;
    });
    auto& games = game.the<TournamentGames>();
    games.addPrice(GameType::Physical, [&ladders](int tournamentId) -> std::optional<int> {
        const auto ladder = ladders.getPhysicalGameDataByTournamentId(tournamentId);
        return ladder ? std::optional(ladder->entrancePrice) : std::nullopt;
    });
    games.addStart(GameType::Physical, [&ladders](int tournamentId) { ladders.enter(tournamentId); });
    game.the<FreeGames>().add(GameType::Physical,
        {
            .gameDataIds = [&ladders] { return ladders.freeGameDataIds(); },
            .play = [&ladders] { ladders.enter(std::nullopt); },
        });
}
