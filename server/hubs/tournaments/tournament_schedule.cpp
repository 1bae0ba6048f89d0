#include "tournament_schedule.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

namespace {

constexpr qint64 minute = 60'000, day = 24 * 60 * minute;
constexpr int idsOfARound = 100;

/** When the rounds begin. */
struct ScheduleOrigin {
    static constexpr auto key = "tournament_schedule";
    qint64 time = 0;
    int dailyRounds = -1; ///< the first ones, which last only a day, as all did once; -1: not counted yet

    template <class Fields> void fields(Fields& field)
    {
        field("time", time);
        field("daily_rounds", dailyRounds);
    }

    qint64 beginOf(int round) const
    {
        return time + std::min(round, dailyRounds) * day + std::max(0, round - dailyRounds) * TournamentSchedule::period;
    }
    int roundAt(qint64 now) const { return dailyRounds + int((now - beginOf(dailyRounds)) / TournamentSchedule::period); }
};

const std::vector<TournamentSeries>& allSeries()
{
    static const auto series = readList<TournamentSeries>(serverFile("tournaments/schedule"), "series").value();
    return series;
}

}

ServerRewards TournamentSeries::prizesOf(int rank, std::optional<int> groupRank) const
{
    ServerRewards won;
    for (const SeriesPrize& prize : prizes)
        if (prize.groupRank == groupRank && rank >= prize.position
            && (prize.endPosition == -1 || rank <= prize.endPosition.value_or(prize.position)))
            won.push_back(prize.reward);
    return won;
}

void TournamentSchedule::begin()
{
    PlayerRecord common = m_server.commonRecord();
    auto origin = common.load<ScheduleOrigin>();
    if (origin.time == 0) origin = { m_server.now(), 0 };
    if (origin.dailyRounds < 0) origin.dailyRounds = int((m_server.now() - origin.time) / day) + 1; // also the one that runs
    common.save(origin);
}

static ServerTournament roundOf(const TournamentSeries& series, int round, const ScheduleOrigin& origin)
{
    const auto startOf = [&](int which) { return origin.beginOf(which) + series.firstStart * minute; };
    const qint64 start = startOf(round), announced = series.announced * minute, lingers = series.lingers * minute;
    const qint64 finish = series.length ? start + *series.length * minute : startOf(round + 1) - announced - lingers;
    return { round * idsOfARound + series.number, &series, start - announced, start, finish, finish + lingers,
        startOf(round + 1) };
}

std::vector<ServerTournament> TournamentSchedule::listed() const
{
    const qint64 now = m_server.now();
    const auto origin = m_server.commonRecord().load<ScheduleOrigin>();
    const int current = origin.roundAt(now);
    std::vector<ServerTournament> listed;
    for (int round = std::max(0, current - 1); round <= current + 2; ++round) {
        for (const TournamentSeries& series : allSeries()) {
            const ServerTournament tournament = roundOf(series, round, origin);
            if (now < tournament.deactive && tournament.active < now + period) listed.push_back(tournament);
        }
    }
    return listed;
}

std::vector<ServerTournament> TournamentSchedule::listed(GameKind kind) const
{
    auto ofKind = listed();
    std::erase_if(ofKind, [kind](const ServerTournament& it) { return it.series->kind != kind; });
    return ofKind;
}

std::optional<ServerTournament> TournamentSchedule::visible(GameKind kind) const
{
    for (const ServerTournament& tournament : listed(kind))
        if (tournament.isVisible(m_server.now())) return tournament;
    return {};
}

std::optional<ServerTournament> TournamentSchedule::find(int id) const
{
    const auto series = std::ranges::find(allSeries(), id % idsOfARound, &TournamentSeries::number);
    if (series == allSeries().end()) return {};
    return roundOf(*series, id / idsOfARound, m_server.commonRecord().load<ScheduleOrigin>());
}

ServerObjectMap TournamentSchedule::entranceAs(const char* variable, GameKind kind) const
{
    const QString price = QString::number(std::ranges::find(allSeries(), kind, &TournamentSeries::kind)->entrance);
    const auto told = ServerObjectMap().put("key", variable).put("value", price);
    return ServerObjectMap().put("serverVariables", ServerObjectArray().add(told));
}
