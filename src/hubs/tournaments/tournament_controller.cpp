#include "tournament_controller.h"

#include "content/content_bundle_manager.h"
#include "data/database.h"
#include "data/network_time.h"
#include "data/server_variables.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "data/user_game_data.h"

// The game is a little late with each phase, so that the server has got there first
static constexpr qint64 timerStartDelayMs = 1000;
static constexpr qint64 timerReloadDelayMs = 4000;

TournamentController::TournamentController(Game& game, TournamentListing listing)
    : m_game(game)
    , m_listing(std::move(listing))
{
    m_listing.tournament.state = data().calculateState(game.the<NetworkTime>().now().toMSecsSinceEpoch());
}

void TournamentController::updateActiveBoosterId(int id)
{
    if (hasLeaderboard()) m_listing.leaderboard->activeBoosterId = id;
}

GameData TournamentController::gameData() const
{
    GameData unknown;
    unknown.gameType = GameType::None;
    return m_game.the<Database>().get<GameDataManager>().get(data().gameDataId).value_or(unknown);
}

QString TournamentController::analyticsEventName() const
{
    static const QStringList byGameType { "PremierLeague", "HotDuel", "DiceWorld", "PrizeRoad", "PrizeLadder",
        "PrizeWindow" };
    return isClanTournament() ? "Clan" : byGameType.value(int(gameType()));
}

QString TournamentController::assetKey() const
{
    return contentKey("tournament_pack_", data().pack.isEmpty() ? data().identifier : data().pack);
}

std::tuple<qint64, qint64, qint64, int> TournamentController::prizeOrder() const
{
    if (!hasLeaderboard()) return { 1, 1, data().finishTime, data().minLevel };
    const LeaderboardRewardManager& prizes = leaderboard()->rewardManager;
    return { -prizes.firstWinnerCoinReward, -prizes.firstWinnerDiceReward, data().finishTime, data().minLevel };
}

// ---- time

qint64 TournamentController::secondsTo(qint64 moment) const
{
    return (boundedUnixTime(moment) - m_game.the<NetworkTime>().now().toMSecsSinceEpoch()) / 1000;
}

bool TournamentController::isInActiveStates() const
{
    return data().state != TournamentState::Created && data().state != TournamentState::Deleted;
}

bool TournamentController::availableInNearFuture() const
{
    return secondsTo(data().activeTime)
        < m_game.the<ServerVariables>().getValue("tournament_schedule_load_threshold", 21600);
}

qint64 TournamentController::timeLeftToNextMilestone() const
{
    if (isRunning()) return secondsLeftToFinish();
    if (data().state == TournamentState::Finished) return secondsAfterFinish();
    return data().state == TournamentState::Activated ? secondsLeftToStart() : 0;
}

bool TournamentController::advance(qint64 now)
{
    TournamentState& state = m_listing.tournament.state;
    if (state == TournamentState::Deleted) {
        const bool isDue = m_deletedAt && now >= *m_deletedAt + timerReloadDelayMs;
        if (isDue) m_deletedAt.reset();
        return isDue;
    }
    if (data().calculateState(now) == state || data().calculateState(now - timerStartDelayMs) == state) return false;
    state = data().calculateState(now);
    if (state == TournamentState::Deleted) m_deletedAt = now;
    return !m_deletedAt;
}

// ---- entering

bool TournamentController::userLevelReached() const
{
    return m_game.the<UserData>().level() >= data().minLevel;
}

bool TournamentController::hasUnfinishedGame() const
{
    const UserGames& games = m_game.the<UserGameData>().games();
    if (gameType() == GameType::Threshold) return !games.threshold.empty();
    if (gameType() == GameType::AI) return !games.ai.empty();
    return m_game.the<UserGameData>().unfinishedGame(data().id).has_value();
}
