#pragma once

#include "duel_table.h"
#include "server/core/player_record.h"

#include <functional>

/** Whose a table is says who may sit down there and takes the entrance; the feature `duel` does all else. */
struct DuelHouse {
    std::function<std::optional<DuelTable>(int tableId)> find;
    /** Why the player may not sit down; empty for who may. */
    std::function<QString(const PlayerRecord&, const DuelTable&)> refusal;
    /** From who may. Gives what comes back after a draw. */
    std::function<ServerRewards(PlayerRecord&, const DuelTable&)> charge;
    bool offersRevenge = false; ///< to the same two players
};

/** `server.the<DuelHouses>().add({ … })` */
class DuelHouses {
public:
    void add(const DuelHouse& house) { m_houses.push_back(house); }
    /** None when no house has that table. */
    std::optional<std::pair<DuelTable, DuelHouse>> find(int tableId) const;

private:
    std::vector<DuelHouse> m_houses;
};
