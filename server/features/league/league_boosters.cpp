#include "league_boosters.h"

#include <algorithm>

static constexpr int freeMultipliers[] { 2, 3, 4, 5, 6, 7, 8 };
// The same every day: they lift a newcomer most, and still bring their price back to whoever has the best free one.
static constexpr struct {
    int multiplier, gems;
} paidVariants[] { { 12, 10 }, { 18, 25 }, { 25, 45 } };

static std::vector<LeagueBooster> makeLeagueBoosters()
{
    std::vector<LeagueBooster> boosters;
    for (int day = 0; const int multiplier : freeMultipliers) {
        const int base = 10 * (day + 1);
        boosters.push_back({ base, -1, multiplier, 0, day });
        for (int id = base; const auto& variant : paidVariants)
            boosters.push_back({ ++id, base, variant.multiplier, variant.gems, day });
        ++day;
    }
    return boosters;
}

const std::vector<LeagueBooster>& LeagueBooster::all()
{
    static const std::vector<LeagueBooster> boosters = makeLeagueBoosters();
    return boosters;
}

const LeagueBooster* LeagueBooster::find(int id)
{
    const auto found = std::ranges::find(all(), id, &LeagueBooster::id);
    return found == all().end() ? nullptr : &*found;
}

const LeagueBooster& LeagueBooster::freeOn(int day)
{
    return *std::ranges::find(all(), day, &LeagueBooster::day);
}

int LeagueStreak::dayOn(QDate date) const
{
    const qint64 since = date.toJulianDay() - lastDate;
    return since == 0 || since == 1 ? std::min(lastDay + int(since), int(std::size(freeMultipliers)) - 1) : 0;
}
