#include "install_duel.h"

#include "data/server_variables.h"
#include "duel_table_choice.h"
#include "hot_duel_leaderboard.h"
#include "hot_duel_start_page.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "link/reply_steps.h"
#include "match/free_games.h"
#include "menu/arrival_steps.h"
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

/** What the player has left by closing the game. */
static Routine tellOfLostDuel(ArrivalSteps& steps)
{
    if (std::exchange(steps.the<DuelMemory>().hasLostDuel, false))
        DialogMessage::show(steps.game(), { .message = "duel_left", .title = "attention", .picture = "defeat" });
    co_return;
}

void installDuel(Game& game)
{
    auto& tables = game.the<RealtimeGameManager>();
    game.the<RealtimeGameRequestHandler>();
    game.the<LoginSteps>().add(45, "duels", [&game, &tables](const ServerObjectMap& reply) {
        if (reply.has("realtimeGameTables"))
            tables.realtimeTableMap = readEach<RealtimeGameTable>(reply, "realtimeGameTables");
        if (reply.has("freeRealtimeGameTables")) tables.freeTable = read<RealtimeGameTable>(reply, "freeRealtimeGameTables");
        game.the<DuelMemory>().hasLostDuel = reply.has("has_lost_duel") && reply.get<bool>("has_lost_duel");
        return true;
    });
    game.the<ArrivalSteps>().add(
        ArrivalStep::Onboarding + 5, [&steps = game.the<ArrivalSteps>()] { return tellOfLostDuel(steps); });
    addDuelTournaments(game);

    const auto freeGameIds
        = [&tables] { return tables.freeTable ? std::vector { tables.freeTable->gameId } : std::vector<int>(); };
    const auto playFree = [&game, &tables] {
        if (tables.freeTable) HotDuelStartPage::show(game, std::make_shared<DuelTableChoice>(*tables.freeTable, 0, true));
    };
    game.the<LiveDuels>().play = [&game](const auto& choice) { HotDuelStartPage::show(game, choice); };
    game.the<FreeGames>().add(GameType::RealTime, { .gameDataIds = freeGameIds, .play = playFree });
}
