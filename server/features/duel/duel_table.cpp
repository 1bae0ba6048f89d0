#include "duel_table.h"

#include "server/core/configuration.h"

std::optional<DuelTable> DuelTable::find(int id)
{
    static const auto rows = readList<DuelTable>(serverFile("duel/tables"), "tables").value();
    static const auto board = read<GameBoard>(serverFile("duel/tables"), "board").value();
    const auto row = size_t(id % idsOfATournament);
    if (id < 0 || row >= rows.size() || (row == 0 && id != 0)) return {};
    DuelTable table = rows[row];
    table.id = id;
    table.board = board;
    return table;
}

std::vector<DuelTable> DuelTable::ofTournament(int tournamentId)
{
    std::vector<DuelTable> tables;
    for (int id = tournamentId * idsOfATournament + 1; const auto table = find(id); ++id)
        tables.push_back(*table);
    return tables;
}

ServerObjectMap DuelTable::told() const
{
    ServerObjectMap map = write(*this);
    map.remove("exp");
    map.remove("modifiers");
    map.put("id", id)
        .put("tournament_id", tournamentId())
        .put("display_order", id % idsOfATournament)
        .put("unlock_level", 1);
    return map.put("game_board", write(board)).put("rule_modifiers", ruleModifiersToString(modifiers));
}
