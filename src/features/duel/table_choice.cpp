#include "table_choice.h"

#include "data/resource_holdings.h"
#include "link/analytics.h"
#include "link/command.h"
#include "tournaments/tournament_games.h"

QVariantMap TableChoice::card() const
{
    return {
        { "name", table.name },
        { "picture", QString("duel_table_%1").arg(tableIconIndex + 1) },
        { "entrance", table.entrance },
        { "prize", table.prize },
        { "multiplier", table.scoreMultiplier },
        { "free", isFree },
    };
}

int TableChoice::ticketsDue(Game& game) const
{
    return isFree ? 0 : game.the<TournamentGames>().entranceOf(table.tournamentId).due();
}

bool TableChoice::isAffordable(Game& game) const
{
    const auto& holdings = game.the<UserResourceManager>();
    return isFree || Price(holdings.gem, table.entrance).add(holdings.ticket, ticketsDue(game)).isAffordable();
}

void TableChoice::pay(Game& game) const
{
    auto& holdings = game.the<UserResourceManager>();
    auto& analytics = game.the<Analytics>();
    if (table.entrance > 0) {
        holdings.gem->tryAddAmount(-table.entrance);
        analytics.sinkEvent(
            Currency::gem, table.entrance, ResourceSource::Realtime, QString("Enterance_Table%1").arg(table.id));
    }
    const int tickets = ticketsDue(game);
    if (tickets > 0 && holdings.ticket->tryAddAmount(-tickets))
        analytics.sinkEvent(
            Currency::Ticket, tickets, ResourceSource::Realtime, QString("Tou%1_Entrance").arg(table.tournamentId));
}
