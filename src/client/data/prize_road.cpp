#include "prize_road.h"

#include "lookup.h"

std::optional<PrizeRoadLevelData> PrizeRoad::getPrizeRoadItem(int level) const
{
    return elementAt(levels, level - 1);
}

int PrizeRoad::getLastCheckpointPrizeRoad(int level) const
{
    for (int i = std::min(level, int(levels.size())); i > 0; --i)
        if (levels[size_t(i - 1)].isCheckPoint) return levels[size_t(i - 1)].level;
    return 0;
}

int PrizeRoad::getNextCheckpointPrizeRoad(int level) const
{
    for (size_t i = size_t(std::max(level, 1)); i <= levels.size(); ++i)
        if (levels[i - 1].isCheckPoint) return levels[i - 1].level;
    return int(levels.size());
}
