#include "levels.h"

#include "lookup.h"

int Levels::getLevel(int exp) const
{
    const int top = std::max(1, int(levels.size()));
    int level = 1;
    for (qint64 end = getLevelExp(1); level < top && exp >= end; end += getLevelExp(level))
        ++level;
    return level;
}

int Levels::getLevelExp(int level) const
{
    return elementAt(levels, level - 1).value_or(levelClass()).exp;
}

qint64 Levels::getLevelExpAccumulative(int level) const
{
    qint64 sum = 0;
    for (int below = std::min(level - 1, int(levels.size())); below > 0; --below)
        sum += getLevelExp(below);
    return sum;
}

int Levels::getLevelupReward(int level) const
{
    return elementAt(levels, level - 1).value_or(levelClass()).reward;
}
