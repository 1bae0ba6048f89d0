#pragma once

#include "match/realtime_game_table.h"

/** The tables, as the login has listed them. */
struct RealtimeGameManager {
    std::vector<RealtimeGameTable> realtimeTableMap;
    std::optional<RealtimeGameTable> freeTable;

    /** In the order in which they are shown. */
    std::vector<RealtimeGameTable> getRealtimeGameTablesByTournamentId(int tournamentId) const
    {
        auto tables = realtimeTableMap;
        std::erase_if(tables, [=](const RealtimeGameTable& table) { return table.tournamentId != tournamentId; });
        std::ranges::stable_sort(tables, {}, &RealtimeGameTable::displayOrder);
        return tables;
    }
};
