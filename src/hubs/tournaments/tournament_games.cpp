#include "tournament_games.h"

#include "data/resource_holdings.h"
#include "engine/registry.h"
#include "kit/dialog_message.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "link/analytics.h"
#include "tournaments_manager.h"

void TournamentGames::addPrice(GameType type, PriceOf tickets)
{
    if (!m_prices.emplace(type, std::move(tickets)).second) registeredTwice("tournament price", nameOf(type));
}

void TournamentGames::addLeaderboard(GameType type, Action open)
{
    if (!m_leaderboards.emplace(type, std::move(open)).second) registeredTwice("leaderboard", nameOf(type));
}

void TournamentGames::addStart(GameType type, Action start)
{
    if (!m_starts.emplace(type, std::move(start)).second) registeredTwice("tournament start", nameOf(type));
}

std::optional<int> TournamentGames::priceOf(const TournamentController& tournament) const
{
    const auto price = m_prices.find(tournament.gameType());
    return price == m_prices.end() ? std::nullopt : price->second(tournament.data().id);
}

void TournamentGames::run(const std::map<GameType, Action>& actions, int tournamentId)
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    const auto action = tournament ? actions.find(tournament->gameType()) : actions.end();
    if (action == actions.end()) return the<Toast>().show("no_tournament");
    action->second(tournamentId);
}

void TournamentGames::openTournamentLeaderBoard(int tournamentId, const QString& source)
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    if (tournament && tournament->isClanTournament()) return the<RouteManager>().open("Menu/ClanTournament");
    if (tournament && !source.isEmpty())
        the<Analytics>().desingEvent(QString("RouterSystem:%1:Menu_%2:Open:%3")
                                         .arg(source, tournament->analyticsEventName())
                                         .arg(tournament->data().id));
    run(m_leaderboards, tournamentId);
}

bool TournamentGames::playGame(const TournamentController& tournament, ShopItemType shopSection, const QString& item)
{
    if (tournament.data().isBattlePassExclusive && !canPlayBattlePassExclusiveTournament()) return false;
    if (!checkRequiredLevel(tournament)) return false;
    const int id = tournament.data().id;
    const int entrancePrice = tournament.entrance().value_or(0);
    if (!tournament.hasFreeEntrance() && !tournament.goldenTicketPays() && entrancePrice > 0) {
        NumericUserResource& tickets = *the<UserResourceManager>().ticket;
        if (tickets.amount() < entrancePrice) {
            offerTickets(shopSection);
            return false;
        }
        tickets.tryAddAmount(-entrancePrice);
        const auto source = tournament.isClanTournament() ? ResourceSource::Solitaire : ResourceSource::PrizeLadder;
        the<Analytics>().sinkEvent(
            Currency::Ticket, entrancePrice, source, item.isEmpty() ? QString("Tou%1_Entrance").arg(id) : item);
    }
    startTournamentMatch(id);
    return true;
}

bool TournamentGames::checkRequiredLevel(const TournamentController& tournament)
{
    if (!tournament.userLevelReached()) DialogMessage::showLowLevelDialog(game(), tournament.data().minLevel);
    return tournament.userLevelReached();
}

void TournamentGames::startTournamentMatch(int tournamentId)
{
    currentTournamentId = tournamentId;
    the<TournamentsManager>().saveLastClickedTournamentId(tournamentId);
    useFreeEntrance(tournamentId);
    run(m_starts, tournamentId);
}

void TournamentGames::useFreeEntrance(int tournamentId)
{
    if (auto* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId))
        tournament->useFreeEntrance();
}

Routine TournamentGames::offerTickets(ShopItemType shopSection)
{
    const auto* question = DialogMessage::show(
        game(), { .message = "no_ticket_shop", .buttons = { "no", "yes" }, .title = "sorry", .picture = "ticket" });
    if (co_await question->answer() == 1) the<Shop>().goTo(shopSection);
}

Routine TournamentGames::showLeaderboardOnReturn()
{
    const std::optional<int> id = std::exchange(currentTournamentId, {});
    const TournamentController* tournament = id ? the<TournamentsManager>().getTournamentControllerById(*id) : nullptr;
    if (tournament && tournament->isInActiveStates()) openTournamentLeaderBoard(*id);
    co_return;
}
