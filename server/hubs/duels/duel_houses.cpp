#include "duel_houses.h"

std::optional<std::pair<DuelTable, DuelHouse>> DuelHouses::find(int tableId) const
{
    for (const DuelHouse& house : m_houses)
        if (const auto table = house.find(tableId)) return std::pair(*table, house);
    return {};
}
