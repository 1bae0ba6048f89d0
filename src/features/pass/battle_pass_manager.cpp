/*
 * Keeps the season and the player's progress in m_season and answers questions about them by the
 * network clock. The season has to come first, through initializeBattlePassData, because
 * initializeUserData ignores progress while there are no tiers. Changes to m_season are followed
 * by battlePassDataUpdated, and followTheClock emits it when time alone alters an answer.
 * m_watchesEnd decides whether the end is announced, and is cleared as it is read so that this
 * happens once.
 */
#include "battle_pass_manager.h"

#include "data/network_time.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "pass_log.h"

static constexpr qint64 watchedLastHours = 8;

BattlePassManager::BattlePassManager(Game& game)
    : Component(game)
{
    connect(&the<Loading>(), &Loading::sceneChanged, this, [this] { m_watchesEnd = false; });
    connect(
        &the<UserData>(), &UserData::initialized, this, [this] { initializeBattlePassData({}); }); // perhaps another player
}

qint64 BattlePassManager::now() const
{
    return the<NetworkTime>().now().toMSecsSinceEpoch();
}

// ---- what changes it

void BattlePassManager::initializeBattlePassData(const BattlePassData& season)
{
    // A higher id means that the next season has arrived before the clock routine saw the watched
    // one end. The same season sent again announces nothing but clears the flag too, so
    // initializeUserData has to set it anew.
    const bool endsWatched = std::exchange(m_watchesEnd, false) && season.id > m_season.id;
    // This replaces the progress as well, so the user's data must be applied after it.
    m_season = season;
    if (!season.tiers.empty() && !hasLuckyWheel()) qCInfo(passLog) << "Lucky wheel rewards not found";
    // Two routines following the clock would announce each change twice.
    m_following.stop();
    m_following = followTheClock();
    emit battlePassDataUpdated();
    if (endsWatched) emit battlePassFinished();
}

void BattlePassManager::initializeUserData(const UserBattlePass& user)
{
    if (m_season.tiers.empty()) return;
    m_season.initWithUserData(user);
    // The limit is 8 * 3600000 = 28800000 milliseconds: with 7 hours left the flag is set, with 9
    // it isn't. The |= keeps a flag that an earlier call has set.
    m_watchesEnd |= hasBattlePass() && m_season.finishTime - now() <= watchedLastHours * 3600'000;
    emit battlePassDataUpdated();
}

void BattlePassManager::claimReward(int tierId, bool premium)
{
    const int index = m_season.indexOf(tierId);
    if (index < 0) return;
    m_season.tiers[size_t(index)].item(premium).claimed = true;
    emit battlePassDataUpdated();
}

void BattlePassManager::setLastSpinTime(qint64 time)
{
    m_season.luckyWheelLastSpinTime = time;
    emit battlePassDataUpdated();
}

void BattlePassManager::grantPremium()
{
    m_season.hasPremium = true;
    emit battlePassDataUpdated();
    emit premiumPurchased();
}

Routine BattlePassManager::followTheClock()
{
    const auto state = [this] {
        const auto hasCome = [now = now()](const BattlePassTierData& tier) { return tier.unlockTime <= now; };
        return std::tuple(hasBattlePass(), canSpinLuckyWheel(), std::ranges::count_if(m_season.tiers, hasCome));
    };
    for (auto last = state(); std::get<0>(last);) {
        co_await seconds(0.5);
        // Only a changed answer is announced, as when the count of tiers whose time has come goes
        // from 1 to 2. The turn that finds the season over still emits this update, then the loop
        // ends and battlePassFinished follows.
        if (const auto before = std::exchange(last, state()); before != last) emit battlePassDataUpdated();
    }
    if (std::exchange(m_watchesEnd, false)) emit battlePassFinished();
}

// ---- what follows

bool BattlePassManager::hasBattlePass() const
{
    return !m_season.tiers.empty() && m_season.finishTime > now();
}

bool BattlePassManager::playerLevelReachedBattlePass() const
{
    return !m_season.tiers.empty() && the<UserData>().level() >= m_season.minimumLevelToSeeBattlePass;
}

bool BattlePassManager::hasUnlockTimeCome(int tier) const
{
    // Throws for an index outside the tiers, so the range has to be checked before the call.
    return m_season.tiers.at(size_t(tier)).unlockTime <= now();
}

bool BattlePassManager::isUnlocked(int tier) const
{
    // Both ends matter: canClaimReward may pass -1, and playerLevel may exceed the number of
    // tiers. At level 3 the indexes 0 to 2 are reached.
    const bool isReached = tier >= 0 && tier < std::min(m_season.playerLevel, m_season.tierCount());
    return isReached && (hasPremium() || hasUnlockTimeCome(tier));
}

int BattlePassManager::unclaimedTierCounts() const
{
    const bool premium = hasPremium();
    int count = 0;
    for (int index = 0; const BattlePassTierData& tier : m_season.tiers)
        if (isUnlocked(index++)) count += tier.freeItem.waits() + (premium && tier.premiumItem.waits());
    return count;
}

bool BattlePassManager::playerReachedLuckyWheel() const
{
    // Rewards that can be collected come before the wheel. The last tier must also be open, which
    // without premium means that its time has come.
    return hasLuckyWheel() && playerReachedFinalTier() && !canClaimReward() && isUnlocked(m_season.tierCount() - 1);
}

bool BattlePassManager::canSpinLuckyWheel() const
{
    return hasLuckyWheel() && hasPremium() && playerReachedFinalTier() && nextSpinTime().toMSecsSinceEpoch() < now();
}

QDateTime BattlePassManager::nextSpinTime() const
{
    const std::optional<qint64> last = m_season.luckyWheelLastSpinTime;
    // Without an earlier spin this is the start of Unix time, long past, so the first spin has no
    // wait. With an interval of 3600 seconds the next one comes an hour after the last.
    return last ? fromUnixTime(*last).addSecs(m_season.luckyWheelSpinIntervalSeconds) : fromUnixTime(0);
}

static QString previousLevelKey(int seasonId)
{
    return QString("battle_pass_%1_previous_player_level").arg(seasonId);
}

int BattlePassManager::getPreviousPlayerLevel() const
{
    // The key holds the season's id, so a new season starts from the default of 1 and not from the
    // level of the one before.
    return the<Preferences>().get(previousLevelKey(m_season.id), 1);
}

void BattlePassManager::setPreviousPlayerLevel(int level)
{
    the<Preferences>().set(previousLevelKey(m_season.id), level);
}
