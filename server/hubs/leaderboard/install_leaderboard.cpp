#include "install_leaderboard.h"

#include "server/core/server.h"
#include "server/hubs/tournaments/tournament_field.h"

/** The kinds of game list their running ones anyway. */
static bool hasActiveGame(PlayerRecord player, int tournamentId)
{
    const ServerObjectMap running = player.server().currentGames.of(player);
    for (const char* kind : { "physical_games", "deck_grid_games" })
        for (const ServerObjectMap& game : running.get<ServerObjectArray>(kind).maps())
            if (game.get<qint32>("tournament_id") == tournamentId) return true;
    return false;
}

static ServerObjectMap tourLeaderboard(Player& player, const ServerObjectMap& request)
{
    Server& server = player.server();
    const auto tournament = TournamentSchedule(server).find(request.get<qint32>("tournamentId"));
    if (!tournament || !tournament->isVisible(server.now())) return refuse("tournament_is_not_running");
    return ServerObjectMap()
        .put("leaderboard_data", TournamentField(server, *tournament).leaderboardFor(player.id().value()))
        .put("has_active_game", hasActiveGame(PlayerRecord(player), tournament->id));
}

void installLeaderboard(Server& server)
{
    server.handler("TournamentsRequestHandler").underItsName().on("TOUR_GetLeaderboard", tourLeaderboard);
}
