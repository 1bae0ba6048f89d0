#include "base_leaderboard.h"

#include "data/local_notifications.h"
#include "data/server_clock.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/toast.h"
#include "link/analytics.h"
#include "link/service.h"
#include "tournaments/tournament_games.h"

BaseLeaderboard::BaseLeaderboard()
    : LeaderboardScreen("Leaderboard/LeaderboardView")
{
}

void BaseLeaderboard::addOpening(Game& game, GameType type, const std::function<void(int)>& open)
{
    game.the<TournamentGames>().addLeaderboard(type, [&game, open, soughtGameOf = -1](int id) mutable {
        const TournamentController& tournament = *game.the<TournamentsManager>().getTournamentControllerById(id);
        const bool isOpen = tournament.isInActiveStates() && tournament.hasLeaderboard();
        if (isOpen && game.the<TournamentGames>().entranceOf(id).tickets >= 0) return open(id);
        // A login tells of the games. The tournament may have been announced after the last one, so another is worth a try.
        if (isOpen && std::exchange(soughtGameOf, id) != id) return game.the<Service>().reload();
        game.the<Toast>().show("no_tournament");
    });
}

Routine BaseLeaderboard::onShowLeaderboard()
{
    if (entrance().freePeriod > 0 && (m_kind.remindsAlways || entrance().free)) remindOfFreeGame();

    const auto data = co_await the<TournamentsManager>().tourLeaderboard(tournamentId);
    if (!data) co_return close(); // the player has been told
    m_isInProcessReward = data->isInProcessReward;
    m_hasUnfinishedGame = data->hasUnfinishedGame;
    const bool hasRows = data->users && phase() != PreStart;
    fill(hasRows ? *data->users : std::vector<LeaderboardProfileData>(), m_kind.leaderboardType, phase() == Running);
}

/**
 * Once, however often the player looks in: when the next one of its kind is due, or would be after one that begins now. If
 * none of them runs by then, never.
 */
void BaseLeaderboard::remindOfFreeGame()
{
    qint64 delay = entrance().freePeriod, lasts = 0;
    for (const TournamentController* tournament : the<TournamentsManager>().getAllControllers()) {
        if (!tournament->isRunning() || tournament->gameType() != controller()->gameType()) continue;
        lasts = std::max(lasts, tournament->secondsLeftToFinish());
        const QDateTime nextFree = the<TournamentGames>().entranceOf(tournament->data().id).nextFree;
        if (nextFree.isValid()) delay = std::min(delay, the<ServerClock>().timeLeft(nextFree.toMSecsSinceEpoch()) / 1000);
    }
    auto& reminders = the<LocalNotificationManager>();
    reminders.cancelTournamentLocalNotification(m_kind.tournamentType);
    if (delay < lasts) reminders.setTournamentLocalNotification(m_kind.tournamentType, int(delay));
}

BaseLeaderboard::Offer BaseLeaderboard::offer() const
{
    if (isWaiting()) return Nothing;
    if (isFake()) return Prize; // even without a table of prizes: the claim leads on
    if (phase() == PreStart) return NotYetStarted;
    if (phase() == Running) return m_hasUnfinishedGame ? Continue : Play;
    if (m_isInProcessReward) return Processing;
    if (the<Preferences>().has(getRewardLeaderboardKey())) return Over;
    return prizeWaits() ? Prize : Over;
}

// ---- into a game

void BaseLeaderboard::onClickPlay()
{
    if (!controller()) return;
    const bool isFree = entrance().free;
    if (!the<TournamentGames>().playGame(*controller(), ShopItemType::gem)) return;
    the<Analytics>().desingEvent("Tournament:" + m_kind.analyticsName + ":Start:" + (isFree ? "Free" : "PaidGem"));
}

void BaseLeaderboard::onContinueClicked()
{
    the<TournamentGames>().startTournamentMatch(tournamentId);
    the<Analytics>().desingEvent("Tournament:" + m_kind.analyticsName + ":Continue");
}

// ---- elsewhere

QString BaseLeaderboard::getRewardLeaderboardKey() const
{
    return "leaderboard_reward_tournament_" + QString::number(tournamentId);
}

void BaseLeaderboard::onButtonGetRewards()
{
    if (isFake()) {
        emit the<TournamentGames>().fakePrizeWanted();
        return close();
    }
    the<Preferences>().set(getRewardLeaderboardKey(), 1);
    goRewards();
}

void BaseLeaderboard::onClickInfo()
{
    InfoDialog::show(game(), m_kind.gameplayInfoType);
}
