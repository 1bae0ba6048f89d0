#include "tournament_games.h"

#include "data/resource_holdings.h"
#include "data/server_clock.h"
#include "data/unix_time.h"
#include "engine/registry.h"
#include "kit/dialog_message.h"
#include "kit/level_needed.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "link/command.h"
#include "tournaments_manager.h"

void TournamentGames::addPrice(GameType type, PriceIn price)
{
    if (!m_prices.emplace(type, std::move(price)).second) registeredTwice("tournament price", nameOf(type));
}

void TournamentGames::addLeaderboard(GameType type, Action open)
{
    if (!m_leaderboards.emplace(type, std::move(open)).second) registeredTwice("leaderboard", nameOf(type));
}

void TournamentGames::addStart(GameType type, Start start)
{
    if (!m_starts.emplace(type, std::move(start)).second) registeredTwice("tournament start", nameOf(type));
}

Entrance TournamentGames::entranceOf(int tournamentId) const
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    const auto priceIn = tournament ? m_prices.find(tournament->gameType()) : m_prices.end();
    const auto price = priceIn == m_prices.end() ? std::nullopt : priceIn->second(tournament->data());
    if (!price) return {};

    Entrance entrance { .tickets = price->tickets, .freePeriod = price->freePeriod };
    entrance.takesGoldenTicket = price->takesAnyGoldenTicket || tournament->data().hasGoldenTicket();
    entrance.goldenTicketPays = entrance.takesGoldenTicket && the<UserResourceManager>().goldenTicket->isActive();
    const bool hasFreeGames = price->freePeriod > 0 || tournament->isClanTournament();
    const qint64 nextFree = boundedUnixTime(tournament->data().lastFreePlay) + price->freePeriod * qint64(1000);
    const qint64 secondsLeft = the<ServerClock>().timeLeft(nextFree) / 1000;
    entrance.free = price->tickets == 0 || (hasFreeGames && secondsLeft <= 0);
    const bool comesInTime = nextFree < tournament->data().finishTime;
    if (hasFreeGames && !entrance.free && comesInTime) entrance.nextFree = fromUnixTime(nextFree);
    return entrance;
}

void TournamentGames::run(const auto& actions, int tournamentId, const auto&... terms)
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    const auto action = tournament ? actions.find(tournament->gameType()) : actions.end();
    if (action == actions.end()) return the<Toast>().show("no_tournament");
    action->second(tournamentId, terms...);
}

void TournamentGames::openTournamentLeaderBoard(int tournamentId)
{
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(tournamentId);
    if (tournament && tournament->isClanTournament()) return the<RouteManager>().open("Menu/ClanTournament");
    run(m_leaderboards, tournamentId);
}

bool TournamentGames::admits(const TournamentController& tournament, ShopItemType shopSection)
{
    if (tournament.isClanTournament() && !the<UserData>().profile().clanLogo) {
        DialogMessage::show(game(), { .message = "users_no_clan_banner_click", .title = "attention" });
        return false;
    }
    if (!tournament.userLevelReached()) {
        showLevelNeeded(game(), tournament.data().minLevel);
        return false;
    }
    if (tournament.data().isBattlePassExclusive && !canPlayBattlePassExclusiveTournament()) return false;
    const bool hasTickets = the<UserResourceManager>().ticket->covers(entranceOf(tournament.data().id).due());
    if (!hasTickets) offerTickets(shopSection);
    return hasTickets;
}

bool TournamentGames::playGame(const TournamentController& tournament, ShopItemType shopSection, const QString& item)
{
    if (!admits(tournament, shopSection)) return false;
    const int id = tournament.data().id;
    const Entrance entrance = entranceOf(id);
    Price price;
    if (const int tickets = entrance.due()) {
        const auto source = tournament.isClanTournament() ? ResourceSource::Solitaire : ResourceSource::PrizeLadder;
        const QString what = item.isEmpty() ? QString("Tou%1_Entrance").arg(id) : item;
        price = { the<UserResourceManager>().ticket, tickets, Price::Sink { Currency::Ticket, source, what } };
    }
    begin(id, price, entrance.free); // even if a golden ticket pays
    return true;
}

void TournamentGames::startTournamentMatch(int tournamentId)
{
    begin(tournamentId, {}, false);
}

void TournamentGames::begin(int tournamentId, const Price& price, bool usesFreeEntrance)
{
    currentTournamentId = tournamentId;
    m_usesFreeEntrance = usesFreeEntrance;
    the<TournamentsManager>().saveLastClickedTournamentId(tournamentId);
    run(m_starts, tournamentId, price);
}

void TournamentGames::startAnswered(bool isOpen)
{
    const bool isFree = std::exchange(m_usesFreeEntrance, false) && currentTournamentId;
    auto* tournament = isFree ? the<TournamentsManager>().getTournamentControllerById(*currentTournamentId) : nullptr;
    if (!tournament) return;
    if (isOpen) tournament->setLastFreePlayed(the<ServerClock>().serverTimeStamp());
    the<TournamentsManager>().getTournamentsData();
}

Routine TournamentGames::offerTickets(ShopItemType shopSection)
{
    const auto* question = DialogMessage::show(
        game(), { .message = "no_ticket_shop", .buttons = { "no", "yes" }, .title = "sorry", .picture = "ticket" });
    if (co_await question->answer() == 1) the<Shop>().goTo(shopSection);
}

/** But for the simulated one, whose leaderboard is a part of the onboarding. */
void TournamentGames::showLeaderboardOnReturn()
{
    const std::optional<int> id = currentTournamentId;
    const TournamentController* tournament = the<TournamentsManager>().getTournamentControllerById(id);
    if (tournament && tournament->isInActiveStates() && id != TournamentsManager::fakeTournamentId
        && entranceOf(*id).tickets >= 0)
        openTournamentLeaderBoard(*id);
}
