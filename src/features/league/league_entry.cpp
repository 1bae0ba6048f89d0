#include "league_entry.h"

#include "leaderboard/premier_league.h"

void LeagueEntry::update(double)
{
    const TournamentController* league = the<PremierLeague>().tournamentController();
    Shown now;
    if (league) {
        const TournamentData& data = league->data();
        now = {
            .id = data.id,
            .coming = data.state == TournamentState::Activated,
            .missingLevel = league->userLevelReached() ? 0 : data.minLevel,
            .end = data.state == TournamentState::Started ? data.finishTime : 0,
        };
    }
    if (now == m_shown) return;
    m_shown = now;
    m_pack = league ? league->assetKey() : QString();
    emit changed();
}
