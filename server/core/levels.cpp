#include "levels.h"

#include "configuration.h"

static const std::vector<ServerObjectMap>& levelRows()
{
    static const auto rows = configuration().record().get<ServerObjectArray>("levels").maps();
    return rows;
}

int topLevel()
{
    return int(levelRows().size());
}

int levelAt(int exp)
{
    int level = 1;
    while (level < topLevel() && (exp -= levelRows()[size_t(level - 1)].get<qint32>("exp")) >= 0)
        ++level;
    return level;
}

int expFor(int level)
{
    int exp = 0;
    for (int below = 1; below < std::min(level, topLevel()); ++below)
        exp += levelRows()[size_t(below - 1)].get<qint32>("exp");
    return exp;
}

int rewardFor(int level)
{
    return level < 2 || level > topLevel() ? 0 : levelRows()[size_t(level - 2)].get<qint32>("reward");
}
