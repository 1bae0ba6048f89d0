#include "install_league.h"

#include "data/server_variables.h"
#include "kit/route_manager.h"
#include "menu/menu_slots.h"
#include "online_leaderboard.h"
#include "tournaments/tournament_games.h"

void installLeague(Game& game)
{
    game.the<ViewSlots>().add(MenuSlot::beforePlay, 10, "League/LeagueIcon");
    game.the<TournamentGames>().addPrice(GameType::Normal, [&game](const TournamentData&) {
        const int tickets = game.the<ServerVariables>().getValue("turn_based_entrance_ticket", 1);
        return EntrancePrice { .tickets = tickets, .takesAnyGoldenTicket = true };
    });
    game.the<TournamentGames>().addLeaderboard(GameType::Normal, [&game](int) { OnlineLeaderboard::showLeaderBoard(game); });
    for (const char* address : { PremierLeague::route, "Menu/Leaderboard" })
        game.the<RouteManager>().add(address, [&game](const QString&) { OnlineLeaderboard::showLeaderBoard(game); });
}
