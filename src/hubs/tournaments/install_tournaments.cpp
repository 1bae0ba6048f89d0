#include "install_tournaments.h"

#include "link/reply_steps.h"
#include "menu/arrival_steps.h"
#include "tournament_games.h"
#include "tournaments_manager.h"

void installTournaments(Game& game)
{
    auto& tournaments = game.the<TournamentsManager>();
    game.the<LoginSteps>().add(16, "new tournaments", [&tournaments](const ServerObjectMap& reply) {
        tournaments.init(reply);
        return true;
    });
    tournaments.addContent();
    game.the<ArrivalSteps>().add(
        ArrivalStep::Leaderboard, [&game] { return game.the<TournamentGames>().showLeaderboardOnReturn(); });
}
