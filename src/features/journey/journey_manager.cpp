#include "journey_manager.h"

QString JourneyFeature::picture() const
{
    static const QHash<QString, QString> pictures { { "giftGrab", "gift" }, { "diceWorld", "globe" },
        { "prizeRoad", "ticket_road" }, { "clan", "clan" }, { "piggy", "piggy" }, { "dailyMission", "calendar" },
        { "battlePass", "token_pass" }, { "social", "friends" }, { "quorvoGram", "blog" }, { "tournament", "trophy" },
        { "newUserTournamentGold", "cup_1" }, { "newUserTournamentSilver", "cup_2" },
        { "newUserTournamentBronze", "cup_3" } };
    return pictures.value(type, "star");
}

MenuIndicatorsManager::IndicatorType JourneyFeature::indicator() const
{
    if (type == "giftGrab") return MenuIndicatorsManager::Rewards;
    if (type == "clan") return MenuIndicatorsManager::Clan;
    if (type == "diceWorld" || type == "prizeRoad" || type == "tournament") return MenuIndicatorsManager::Events;
    return MenuIndicatorsManager::None;
}

const JourneyTier* JourneyManager::getJourneyTier(int id) const
{
    const auto tier = std::ranges::find(tiers, id, &JourneyTier::id);
    return tier == tiers.end() ? nullptr : &*tier;
}

const JourneyTier* JourneyManager::getNextTier(int level) const
{
    const JourneyTier* next = nullptr;
    for (const JourneyTier& tier : tiers)
        if (tier.unlockLevel > level && (!next || tier.unlockLevel < next->unlockLevel)) next = &tier;
    return next;
}

const JourneyFeature* JourneyManager::featureOf(const JourneyTier& tier) const
{
    const auto feature = std::ranges::find(features, tier.featureId, &JourneyFeature::id);
    return feature == features.end() ? nullptr : &*feature;
}

std::optional<int> JourneyManager::levelOf(const QString& featureType) const
{
    for (const JourneyTier& tier : tiers)
        if (const auto* feature = featureOf(tier); feature && feature->type == featureType) return tier.unlockLevel;
    return {};
}

int JourneyManager::previousTierLevel(int level) const
{
    int previous = 1;
    for (const JourneyTier& tier : tiers)
        if (tier.unlockLevel <= level) previous = std::max(previous, tier.unlockLevel);
    return previous;
}

int JourneyManager::claimedLevel() const
{
    int level = 0;
    for (const UserJourneyTier& claim : claims)
        if (const auto* tier = getJourneyTier(claim.tierId)) level = std::max(level, tier->unlockLevel);
    return level;
}

bool JourneyManager::completeJourney() const
{
    return claims.size() >= tiers.size() || claimedLevel() >= maxLevel();
}
