#include "tournament_schedule.h"

#include "server/core/configuration.h"
#include "server/core/server.h"

namespace {

struct ScheduleOrigin {
    static constexpr auto key = "tournament_schedule";
    qint64 time = 0;

    template <class Fields> void fields(Fields& field) { field("time", time); }
};

constexpr int idsOfARound = 100;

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
    if (common.load<ScheduleOrigin>().time == 0) common.save(ScheduleOrigin { m_server.now() });
}

ServerTournament TournamentSchedule::roundOf(const TournamentSeries& series, int round, qint64 origin) const
{
    const qint64 minute = 60'000;
    const qint64 start = origin + round * period + series.firstStart * minute;
    const qint64 finish = start + series.length * minute;
    return { round * idsOfARound + series.number, &series, start - series.announced * minute, start, finish,
        finish + series.lingers * minute };
}

std::vector<ServerTournament> TournamentSchedule::listed() const
{
    const qint64 now = m_server.now(), origin = m_server.commonRecord().load<ScheduleOrigin>().time;
    const int today = int((now - origin) / period);
    std::vector<ServerTournament> listed;
    for (int round = std::max(0, today - 1); round <= today + 2; ++round) {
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
    return roundOf(*series, id / idsOfARound, m_server.commonRecord().load<ScheduleOrigin>().time);
}

ServerObjectMap TournamentSchedule::entranceAs(const char* variable, GameKind kind) const
{
    const QString price = QString::number(std::ranges::find(allSeries(), kind, &TournamentSeries::kind)->entrance);
    const auto told = ServerObjectMap().put("key", variable).put("value", price);
    return ServerObjectMap().put("serverVariables", ServerObjectArray().add(told));
}
