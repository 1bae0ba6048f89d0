#pragma once

#include "battle_pass_data.h"
#include "engine/component.h"

/** The season of the battle pass and the player's progress in it, and what follows from them at this moment. */
class BattlePassManager : public Component {
    Q_OBJECT

public:
    explicit BattlePassManager(Game& game);

    /** One without tiers until the first has come. */
    const BattlePassData& battlePassData() const { return m_season; }

    // ---- what changes it

    void initializeBattlePassData(const BattlePassData& season);
    void initializeUserData(const UserBattlePass& user);
    void claimReward(int tierId, bool premium);
    void setLastSpinTime(qint64 time);
    void grantPremium(); ///< the store has sold it

    // ---- what follows

    bool hasBattlePass() const; ///< a season runs
    bool hasPremium() const { return hasBattlePass() && m_season.hasPremium; }
    bool playerLevelReachedBattlePass() const;
    bool playerReachedFinalTier() const { return m_season.playerLevel >= m_season.tierCount(); }
    bool hasUnlockTimeCome(int tier) const;
    bool isUnlocked(int tier) const;
    int unclaimedTierCounts() const; ///< the items that can be collected now
    bool canClaimReward() const { return isUnlocked(m_season.firstUnclaimedTierIndex()); }

    bool hasLuckyWheel() const { return m_season.luckyWheel.rewards.size() > 0; }
    bool playerReachedLuckyWheel() const;
    bool canSpinLuckyWheel() const;
    QDateTime nextSpinTime() const;

    /** How many tiers were reached when the player saw the panel last. */
    int getPreviousPlayerLevel() const;
    void setPreviousPlayerLevel(int level);

    /** From the request of a spin until its prize has been shown. The end of the season waits for that. */
    bool luckyWheelIsSpinning = false;

signals:
    /** Also when time alone has changed something: a tier has opened, the wheel is ready, the season is over. */
    void battlePassDataUpdated();
    /** Once for a season, and only if progress was told in its last hours and the menu hasn't been left since. */
    void battlePassFinished();
    void premiumPurchased();

private:
    qint64 now() const;
    Routine followTheClock();

    BattlePassData m_season;
    bool m_watchesEnd = false;
    Routine m_following;
};
