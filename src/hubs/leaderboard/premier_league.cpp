#include "premier_league.h"

#include "data/resource_holdings.h"
#include "link/analytics.h"

TournamentController* PremierLeague::tournamentController() const
{
    return the<TournamentsManager>().activePremierLeagueTournamentController();
}

bool PremierLeague::canJoin() const
{
    const TournamentController* league = tournamentController();
    return league && league->isRunning() && league->userLevelReached();
}

bool PremierLeague::hasBooster() const
{
    const TournamentController* league = tournamentController();
    return league && league->hasLeaderboard() && !league->leaderboard()->boosters.empty();
}

std::optional<LeaderboardBoosterData> PremierLeague::getScoreBoosterById(int id) const
{
    if (!hasBooster() || !tournamentController()->isRunning()) return {};
    return tournamentController()->leaderboard()->getScoreBoosterById(id);
}

BoosterCard PremierLeague::cardOf(const LeaderboardBoosterData& booster)
{
    return { .multiplier = booster.multiplier, .gemCost = booster.gemCost, .index = booster.boosterIndex };
}

BoosterCard PremierLeague::cardOf(int boosterId) const
{
    const auto booster = getScoreBoosterById(boosterId);
    return booster ? cardOf(*booster) : BoosterCard();
}

// ---- a new game

void PremierLeague::enter(const std::optional<LeaderboardBoosterData>& booster, int tickets)
{
    m_booster = booster;
    m_tickets = tickets;
}

void PremierLeague::newGameStartCancel()
{
    enter({}, 0);
}

Price PremierLeague::price() const
{
    if (!canJoin()) return {}; // it has ended while the player was asked something
    const auto& holdings = the<UserResourceManager>();
    return Price(holdings.ticket, m_tickets).add(holdings.gem, m_booster ? m_booster->gemCost : 0);
}

int PremierLeague::startNewGame()
{
    if (!canJoin()) newGameStartCancel();
    const auto booster = std::exchange(m_booster, {});
    if (const int tickets = std::exchange(m_tickets, 0)) {
        const QString item = QString("Tou%1_Entrance").arg(tournamentController()->data().id);
        the<Analytics>().sinkEvent(Currency::Ticket, tickets, ResourceSource::Game, item);
    }
    if (!booster) return -1;
    the<Analytics>().sinkEvent(Currency::gem, booster->gemCost, ResourceSource::Booster, booster->toString());
    return booster->id;
}

void PremierLeague::report(int boosterId, const QString& moment) const
{
    const auto booster = getScoreBoosterById(boosterId);
    if (!booster) return;
    const int day = getScoreBoosterById(booster->baseId).value_or(*booster).boosterIndex + 1;
    the<Analytics>().desingEvent(QString("Game:WithBooster:Day%1:%2").arg(day).arg(moment), booster->multiplier);
}
