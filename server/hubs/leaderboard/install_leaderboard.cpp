#include "install_leaderboard.h"

#include "server/core/server.h"
#include "server/hubs/tournaments/tournament_field.h"

static ServerObjectMap tourLeaderboard(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const auto tournament = TournamentSchedule(server).find(request.get<qint32>("tournamentId"));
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
