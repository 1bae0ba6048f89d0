#include "arena.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/duels/duel_houses.h"
#include "server/hubs/free/free_play.h"
#include "server/hubs/tournaments/tournament_field.h"

static std::optional<DuelTable> findInTheArena(int id)
{
    static const auto rows = readList<DuelTable>(serverFile("duel/tables"), "tables").value();
    static const auto board = read<GameBoard>(serverFile("duel/tables"), "board").value();
    const auto row = size_t(id % DuelTable::idsOfATournament);
    if (id < 0 || row >= rows.size() || (row == 0) != (id < DuelTable::idsOfATournament)) return {};
    DuelTable table = rows[row];
    table.id = id;
    table.board = board;
    return table;
}

static ServerObjectMap toldDuelTable(const DuelTable& table)
{
    ServerObjectMap map = write(table);
    map.remove("exp");
    map.remove("modifiers");
    map.put("tournament_id", table.tournamentId()).put("display_order", table.id % DuelTable::idsOfATournament);
    return map.put("game_board", write(table.board)).put("rule_modifiers", ruleModifiersToString(table.modifiers));
}

static ServerObjectMap duelTablesFor(PlayerRecord& player)
{
    ServerObjectArray tables;
    for (const ServerTournament& tournament : TournamentSchedule(player.server()).listed(GameKind::Duel))
        for (int id = tournament.id * DuelTable::idsOfATournament + 1; const auto table = findInTheArena(id); ++id)
            tables.add(toldDuelTable(*table));
    return ServerObjectMap()
        .put("realtimeGameTables", tables)
        .put("freeRealtimeGameTables", toldDuelTable(*findInTheArena(0)));
}

static QString refusalInTheArena(const PlayerRecord& player, const DuelTable& table)
{
    if (table.isFree()) return isFreeGameOn(GameKind::Duel) ? QString() : "free_game_is_not_active";
    const qint64 now = player.server().now();
    const auto tournament = TournamentSchedule(player.server()).find(table.tournamentId());
    if (!tournament || tournament->series->kind != GameKind::Duel || !tournament->isRunning(now))
        return "tournament_is_not_running";
    if (player.level() < tournament->series->minLevel) return "low_level";
    if (player.amount("gem") < table.entrance) return "not enough gem";
    const bool hasTicket = player.expiry("goldenTicket") > now || player.amount("ticket") >= tournament->series->entrance;
    return hasTicket ? QString() : "not_enough_ticket";
}

static ServerRewards chargeInTheArena(PlayerRecord& player, const DuelTable& table)
{
    if (table.isFree()) return {};
    Server& server = player.server();
    TournamentField field(server, TournamentSchedule(server).find(table.tournamentId()).value());
    const bool paid = field.enter(player.id()).isEmpty() && player.charge("gem", table.entrance);
    if (!paid) server.store().fail("A duel's entrance wasn't paid");
    return table.entrance > 0 ? ServerRewards { { "gem", table.entrance } } : ServerRewards();
}

void addArena(Server& server)
{
    server.the<DuelHouses>().add({ findInTheArena, refusalInTheArena, chargeInTheArena });
    server.userData.add(duelTablesFor);
    server.userData.add([&server](PlayerRecord&) {
        return TournamentSchedule(server).entranceAs("hot_duel_entrance_ticket", GameKind::Duel);
    });
}
