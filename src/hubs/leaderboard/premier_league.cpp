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
    Price price;
    if (!canJoin()) return price; // it has ended while the player was asked something
    const auto& holdings = the<UserResourceManager>();
    const QString entrance = QString("Tou%1_Entrance").arg(tournamentController()->data().id);
    if (m_tickets > 0)
        price.add(holdings.ticket, m_tickets, Price::Sink { Currency::Ticket, ResourceSource::Game, entrance });
    if (m_booster)
        price.add(
            holdings.gem, m_booster->gemCost, Price::Sink { Currency::gem, ResourceSource::Booster, m_booster->toString() });
    return price;
}

int PremierLeague::startNewGame()
{
    const int booster = canJoin() && m_booster ? m_booster->id : -1;
    newGameStartCancel();
    return booster;
}

void PremierLeague::report(int boosterId, const QString& moment) const
{
    const auto booster = getScoreBoosterById(boosterId);
    if (!booster) return;
    const int day = getScoreBoosterById(booster->baseId).value_or(*booster).boosterIndex + 1;
    the<Analytics>().desingEvent(QString("Game:WithBooster:Day%1:%2").arg(day).arg(moment), booster->multiplier);
}
