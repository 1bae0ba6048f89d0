#pragma once

#include "data/reward_data.h"
#include "kit/menu_indicators_manager.h"
#include "wire/fields.h"

/** Something of the game that a tier introduces. Its place in the menu is the `FlightTarget` named like its type. */
struct JourneyFeature {
    int id = 0;
    QString type;
    QString assetId;

    QString titleKey() const { return "feature_" + type + assetId + "_title"; }
    QString descriptionKey() const { return "feature_" + type + assetId + "_description"; }
    QString picture() const;
    MenuIndicatorsManager::IndicatorType indicator() const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field("asset_id", assetId);
    }
};

struct JourneyTier {
    int id = 0;
    int unlockLevel = 0;
    int featureId = 0;
    ServerObjectArray rewards;

    std::vector<RewardData> getRewardDatas() const { return RewardData::initRewards(rewards); }

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("unlock_level_id"), unlockLevel);
        field("feature_id", featureId);
        field("rewards", rewards);
    }
};

struct UserJourneyTier {
    int tierId = 0;

    template <class Fields> void fields(Fields& field) { field(required("tier_id"), tierId); }
};

/** The journey as the server has told it, in the order of its replies. What isn't there is null. */
class JourneyManager {
public:
    std::vector<JourneyTier> tiers;
    std::vector<JourneyFeature> features;
    std::vector<UserJourneyTier> claims;

    const JourneyTier* getJourneyTier(int id) const;
    const JourneyTier* getNextTier(int level) const; ///< the lowest above that level
    const JourneyFeature* featureOf(const JourneyTier& tier) const;
    std::optional<int> levelOf(const QString& featureType) const;
    int previousTierLevel(int level) const; ///< the highest up to that level, or 1
    int maxLevel() const { return previousTierLevel(std::numeric_limits<int>::max()); }
    int claimedLevel() const; ///< 0: nothing is claimed
    bool completeJourney() const;
};
