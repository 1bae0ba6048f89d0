#pragma once

#include "data/reward_data.h"
#include "journey_feature.h"

struct JourneyTier {
    int id = 0;
    int unlockLevel = 0;
    int featureId = 0;
    ServerObjectArray rewards {};

    std::vector<RewardData> getRewardDatas() const { return RewardData::initRewards(rewards); }

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("unlock_level_id"), unlockLevel);
        field("feature_id", featureId);
        field("rewards", rewards);
    }
    bool makesSense() const { return unlockLevel >= 0 && unlockLevel < 1000; } // each level has its line on the gauge
};

/** A tier that the player has claimed. */
struct UserJourneyTier {
    int id = 0;
    int tierId = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("tier_id"), tierId);
    }
};

/** The way from one tier to the next, in levels. */
struct JourneySpan {
    int length = 1;
    int filled = 0;

    bool operator==(const JourneySpan&) const = default;
};

/**
 * The journey as the server has told it. What isn't there is null.
 *
 * Everything keeps the order of its reply, whatever the levels; of two records with one id the later stands in the place
 * of the first.
 */
class JourneyManager {
public:
    void setTiers(const std::vector<JourneyTier>& tiers);
    void setFeatures(const std::vector<JourneyFeature>& features);
    void setClaims(const std::vector<UserJourneyTier>& claims);
    /** The ids that a claim has unlocked. They join the claims only with the next home data. */
    void claimedTiers(const std::vector<int>& ids);

    const std::vector<JourneyTier>& getAllJourneyTiers() const { return m_tiers; }
    bool isAvailable() const { return !m_tiers.empty(); }
    const JourneyTier* getJourneyTier(int id) const;
    const JourneyTier* getLastJourneyTier() const { return isAvailable() ? &m_sorted.back() : nullptr; }
    int getJourneyMaxLevel() const { return isAvailable() ? m_sorted.back().unlockLevel : 0; }
    const JourneyTier* getNextTier(int level) const; ///< the lowest above that level
    const JourneyTier* getPreviousTier(int level) const; ///< the last of the reply up to that level
    /** The span in which the first level lies, and how much of it the second one fills. */
    JourneySpan spanAt(int journeyLevel, int userLevel) const;

    const JourneyFeature* featureOf(const JourneyTier& tier) const;
    std::optional<int> levelOf(FeatureType type) const;

    int claimedLevel() const; ///< 0: nothing is claimed
    bool completeJourney() const { return m_complete || m_claims.size() >= m_tiers.size(); }

private:
    std::vector<JourneyTier> m_tiers;
    std::vector<JourneyTier> m_sorted; ///< by level
    std::vector<JourneyFeature> m_features;
    std::vector<UserJourneyTier> m_claims;
    bool m_complete = false;
};
