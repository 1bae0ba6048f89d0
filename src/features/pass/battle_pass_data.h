#pragma once

#include "data/reward_data.h"
#include "wire/fields.h"
#include "wire/flag.h"

#include <QDateTime>

/** What one track gives at one tier. */
struct BattlePassItemData {
    std::vector<RewardData> rewards;
    bool claimed = false;

    bool waits() const { return !claimed && !rewards.empty(); } ///< an empty one can't be claimed, and holds up no other
    /** Such an item is opened when it is claimed, and tells its odds while it is locked. */
    bool isOneChest() const { return rewards.size() == 1 && rewards.front().type == RewardType::chest; }
};

struct BattlePassTierData {
    int id = -1;
    BattlePassItemData freeItem, premiumItem;
    qint64 unlockTime = 0; ///< Unix milliseconds; the premium track doesn't wait for it
    int currencyNeeded = 0; ///< from the tier before

    BattlePassItemData& item(bool premium) { return premium ? premiumItem : freeItem; }
    const BattlePassItemData& item(bool premium) const { return premium ? premiumItem : freeItem; }

    template <class Fields> void fields(Fields& field)
    {
        ServerObjectArray rewards;
        field(required("id"), id);
        field("battle_pass_tier_rewards", rewards);
        field("unlock_timestamp", unlockTime);
        field("unlock_currency", currencyNeeded);
        sortIntoTracks(rewards);
    }

private:
    void sortIntoTracks(const ServerObjectArray& rewards);
};

/** The player's progress as the server tells it: "user_battle_pass". */
struct UserBattlePass {
    struct Claim {
        int tierId = -1;
        bool isPremium = false;

        template <class Fields> void fields(Fields& field)
        {
            field(required("battle_pass_tier_id"), tierId);
            flag(field, "is_premium", isPremium);
        }
    };
    int level = 0;
    int currency = 0;
    bool hasPremium = false;
    std::vector<Claim> claims;
    std::optional<qint64> lastSpin;

    template <class Fields> void fields(Fields& field)
    {
        field(required("current_tier_index"), level);
        field("currency", currency);
        flag(field, "has_premium", hasPremium);
        field("user_battle_pass_tiers", goodOnes(claims));
        field("lucky_wheel_last_spin", lastSpin);
    }
};

/** A season, and how far the player is in it. What depends on the time is the `BattlePassManager`'s to say. */
struct BattlePassData {
    struct LuckyWheel {
        int id = -1;
        ServerObjectArray rewards;

        template <class Fields> void fields(Fields& field)
        {
            field("id", id);
            field("lucky_wheel_rewards", rewards);
        }
    };

    int id = -1;
    qint64 finishTime = 0; ///< Unix milliseconds
    QString liveOpsIdentifier; ///< the key of its skin
    std::vector<BattlePassTierData> tiers;
    int minimumLevelToSeeBattlePass = 0; ///< of the account
    LuckyWheel luckyWheel; ///< without rewards when the season has none
    int luckyWheelSpinIntervalSeconds = 0;

    int playerLevel = 0; ///< how many tiers are reached; it may be more than there are
    int playerTotalCurrency = 0;
    bool hasPremium = false;
    std::optional<qint64> luckyWheelLastSpinTime;

    void initWithUserData(const UserBattlePass& user);

    int tierCount() const { return int(tiers.size()); }
    int indexOf(int tierId) const; ///< -1: the season has no such tier
    QDateTime battlePassEndTime() const;
    int playerCurrency() const; ///< gathered towards the next tier
    /** The first tier, open or not, with an item for this player that isn't claimed; or -1. */
    int firstUnclaimedTierIndex() const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("finish_time"), finishTime);
        field("liveops_identifier", liveOpsIdentifier);
        field(required("battle_pass_tiers"), tiers);
        field("min_level", minimumLevelToSeeBattlePass);
        field("lucky_wheel", luckyWheel);
        field("lucky_wheel_spin_interval", luckyWheelSpinIntervalSeconds);
    }
};

/** What the player didn't claim in a season that has ended. */
struct LeftOutPrizes {
    int battlePassId = -1;
    std::vector<RewardData> rewards;

    /** Nothing when the reply tells of none. */
    static std::optional<LeftOutPrizes> in(const ServerObjectMap& reply);
};
