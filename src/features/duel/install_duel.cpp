#include "install_duel.h"

#include "data/server_variables.h"
#include "duel_table_choice.h"
#include "hot_duel_leaderboard.h"
#include "hot_duel_start_page.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "match/free_games.h"
#include "realtime_game_manager.h"
#include "realtime_game_request_handler.h"
#include "realtime_select_table_dialog.h"
#include "tournaments/tournament_games.h"

static void addDuelTournaments(Game& game)
{
    game.the<TournamentGames>().addPrice(
        GameType::RealTime, [&game](const TournamentData& it) -> std::optional<EntrancePrice> {
            if (game.the<RealtimeGameManager>().getRealtimeGameTablesByTournamentId(it.id).empty()) return {};
            const int tickets = game.the<ServerVariables>().getValue("hot_duel_entrance_ticket", 1);
            return EntrancePrice { .tickets = tickets, .takesAnyGoldenTicket = true };
        });
    BaseLeaderboard::addKind<HotDuelLeaderboard>(
        game, GameType::RealTime, { LeaderboardType::Realtime, TournamentType::Realtime, GameplayInfoType::HotDuel });
    game.the<RouteManager>().add("Menu/HotDuel", [&game](const QString&) { RealtimeSelectTableDialog::startHotDuel(game); });
}

void installDuel(Game& game)
{
    auto& tables = game.the<RealtimeGameManager>();
    game.the<RealtimeGameRequestHandler>();
    game.the<LoginSteps>().add(45, "duel tables", [&tables](const ServerObjectMap& reply) {
        if (reply.has("realtimeGameTables"))
            tables.realtimeTableMap = readEach<RealtimeGameTable>(reply, "realtimeGameTables");
        if (reply.has("freeRealtimeGameTables")) tables.freeTable = read<RealtimeGameTable>(reply, "freeRealtimeGameTables");
        return true;
    });
    addDuelTournaments(game);

    const auto freeGameIds
        = [&tables] { return tables.freeTable ? std::vector { tables.freeTable->gameId } : std::vector<int>(); };
    const auto playFree = [&game, &tables] {
        if (tables.freeTable) HotDuelStartPage::show(game, std::make_shared<DuelTableChoice>(*tables.freeTable, 0, true));
    };
    game.the<LiveDuels>().play = [&game](const auto& choice) { HotDuelStartPage::show(game, choice); };
    game.the<FreeGames>().add(GameType::RealTime, { .gameDataIds = freeGameIds, .play = playFree });
}
