#include "install_leaderboard.h"

#include "server/core/server.h"
#include "server/hubs/tournaments/fake_tournament.h"
#include "server/hubs/tournaments/tournament_field.h"

static ServerObjectMap tourLeaderboard(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const int id = request.get<qint32>("tournamentId");
    if (const FakeTournament fake { PlayerRecord(player) }; id == FakeTournament::id && !fake.isOver())
        return ServerObjectMap().put("leaderboard_data", fake.leaderboard());
    const auto tournament = TournamentSchedule(server).find(id);
    if (!tournament || !tournament->isVisible(server.now())) return refuse("tournament_is_not_running");
    const TournamentField field(server, *tournament);
    return ServerObjectMap()
        .put("leaderboard_data", field.leaderboardFor(player.id().value()))
        .put("has_active_game", field.hasUnfinishedGame(PlayerRecord(player)));
}

void installLeaderboard(Server& server)
{
    server.handler("TournamentsRequestHandler").underItsName().on("TOUR_GetLeaderboard", tourLeaderboard);
}
