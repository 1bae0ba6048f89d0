/*
 * Holds the server's journey records and finds the tier, span or feature that belongs to a level.
 * Each setter replaces its whole list. Lookups run over the tiers in reply order, except for the
 * next and the last tier, which come from a list sorted by level. The pointers handed out lead
 * into these lists, so they don't outlive the next call of the setter concerned.
 */
#include "journey_manager.h"

template <class Record> static std::vector<Record> oneForEachId(const std::vector<Record>& records)
{
    std::vector<Record> kept;
    for (const Record& record : records) {
        const auto earlier = std::ranges::find(kept, record.id, &Record::id);
        if (earlier == kept.end())
            kept.push_back(record);
        else
            *earlier = record;
    }
    return kept;
}

void JourneyManager::setTiers(const std::vector<JourneyTier>& tiers)
{
    m_tiers = oneForEachId(tiers);
    m_sorted = tiers;
    // Stable, so tiers that share a level keep the order of the reply.
    std::ranges::stable_sort(m_sorted, {}, &JourneyTier::unlockLevel);
    m_complete = false; // a login may be another player's
}

void JourneyManager::setFeatures(const std::vector<JourneyFeature>& features)
{
    m_features = oneForEachId(features);
}

void JourneyManager::setClaims(const std::vector<UserJourneyTier>& claims)
{
    m_claims = oneForEachId(claims);
}

void JourneyManager::claimedTiers(const std::vector<int>& ids)
{
    // The check for tiers comes first because there is no last tier to dereference without them.
    m_complete = isAvailable() && std::ranges::count(ids, getLastJourneyTier()->id);
}

const JourneyTier* JourneyManager::getJourneyTier(int id) const
{
    const auto tier = std::ranges::find(m_tiers, id, &JourneyTier::id);
    return tier == m_tiers.end() ? nullptr : &*tier;
}

const JourneyTier* JourneyManager::getNextTier(int level) const
{
    // Strictly above: with tiers at 5, 10 and 20, level 10 gives the tier at 20.
    const auto next = std::ranges::upper_bound(m_sorted, level, {}, &JourneyTier::unlockLevel);
    return next == m_sorted.end() ? nullptr : &*next;
}

const JourneyTier* JourneyManager::getPreviousTier(int level) const
{
    const JourneyTier* previous = nullptr;
    // There is no early exit, since the reply needn't be in the order of levels.
    for (const JourneyTier& tier : m_tiers)
        if (tier.unlockLevel <= level) previous = &tier;
    return previous;
}

JourneySpan JourneyManager::spanAt(int journeyLevel, int userLevel) const
{
    const JourneyTier *previous = getPreviousTier(journeyLevel), *next = getNextTier(journeyLevel);
    const int from = previous ? previous->unlockLevel : 1;
    const int to = next ? next->unlockLevel : getJourneyMaxLevel();
    // Past the last tier both ends are its level, and without tiers they are 1 and 0; either way
    // the bar is shown full. Otherwise, tiers at 5 and 12 with a user level of 8 give a length of
    // 7, of which 3 are filled.
    if (to <= from) return { 1, 1 }; // no way to go
    return { to - from, std::clamp(userLevel, from, to) - from };
}

const JourneyFeature* JourneyManager::featureOf(const JourneyTier& tier) const
{
    const auto feature = std::ranges::find(m_features, tier.featureId, &JourneyFeature::id);
    return feature == m_features.end() ? nullptr : &*feature;
}

std::optional<int> JourneyManager::levelOf(FeatureType type) const
{
    for (const JourneyTier& tier : m_tiers)
        if (const auto* feature = featureOf(tier); feature && feature->featureType() == type) return tier.unlockLevel;
    return {};
}

int JourneyManager::claimedLevel() const
{
    int level = 0;
    // A claim whose tier isn't in the current list counts for nothing.
    for (const UserJourneyTier& claim : m_claims)
        if (const auto* tier = getJourneyTier(claim.tierId)) level = std::max(level, tier->unlockLevel);
    return level;
}
