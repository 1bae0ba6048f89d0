#include "duel_table_choice.h"

#include "data/resource_holdings.h"
#include "data/server_variables.h"
#include "kit/base_dialog.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "link/command.h"
#include "tournaments/tournament_games.h"

DuelTableChoice::DuelTableChoice(const RealtimeGameTable& of, int tableIconIndex, bool isFreeGame)
    : m_tableIconIndex(tableIconIndex)
{
    table = of;
    isFree = isFreeGame;
}

QVariantMap DuelTableChoice::card(Game& game) const
{
    QVariantMap card = TableChoice::card(game);
    card["picture"] = QString("duel_table_%1").arg(m_tableIconIndex + 1);
    card["tickets"] = game.the<TournamentGames>().entranceOf(table.tournamentId).tickets;
    card["ticket"] = "ticket";
    return card;
}

TableChoice::Search DuelTableChoice::search(Game& game) const
{
    const auto& variables = game.the<ServerVariables>();
    return {
        .cancelSeconds = variables.getValue("hot_duel_find_match_cancel_seconds", 15),
        .timeout = variables.getValue("hot_duel_find_match_timeout_seconds", 30),
        .notFound = isFree ? "realtime_free_not_found_opponent" : "realtime_not_found_opponent",
    };
}

int DuelTableChoice::ticketsDue(Game& game) const
{
    return isFree ? 0 : game.the<TournamentGames>().entranceOf(table.tournamentId).due();
}

Routine DuelTableChoice::enter(BaseDialog& asker, std::function<void()> play)
{
    const auto& holdings = asker.the<UserResourceManager>();
    const Price price = Price(holdings.gem, table.entrance).add(holdings.ticket, ticketsDue(asker.game()));
    if (isFree || price.isAffordable())
        play();
    else
        asker.the<RouteManager>().open("Shop/InGame");
    return {};
}

void DuelTableChoice::pay(Game& game) const
{
    payGems(game, table.entrance);
    const int tickets = ticketsDue(game);
    if (tickets > 0 && game.the<UserResourceManager>().ticket->tryAddAmount(-tickets))
        game.the<Analytics>().sinkEvent(
            Currency::Ticket, tickets, ResourceSource::Realtime, QString("Tou%1_Entrance").arg(table.tournamentId));
}
