/*
 * Turns a feature's type and variant into what the game shows for it: a medal, a picture and a
 * menu indicator. Each of these goes through `featureType()`, which reads an unknown type name as
 * `FeatureType::none`, so such a feature has neither picture nor indicator.
 */
#include "journey_feature.h"

NewUserTournamentType JourneyFeature::medal() const
{
    // Relies on both enums listing the medals in the same order. Silver gives 11 - 10 = 1; a type
    // before gold gives a negative number and so no medal.
    const int medal = int(featureType()) - int(FeatureType::newUserTournamentGold);
    return medal < 0 ? NewUserTournamentType::none : NewUserTournamentType(medal);
}

bool JourneyFeature::takes(FeatureType type, const QString& variant) const
{
    return type == featureType() && (variant.isEmpty() || variant == assetId);
}

QString JourneyFeature::picture() const
{
    static const struct {
        FeatureType type;
        const char* variant;
        const char* picture;
    } featureItems[] = {
        { FeatureType::giftGrab, "", "gift" },
        { FeatureType::diceWorld, "", "globe" },
        { FeatureType::prizeRoad, "", "ticket_road" },
        { FeatureType::clan, "", "clan" },
        { FeatureType::piggy, "", "piggy" },
        { FeatureType::dailyMission, "", "calendar" },
        { FeatureType::battlePass, "", "token_pass" },
        { FeatureType::social, "", "friends" },
        { FeatureType::quorvoGram, "", "blog" },
        { FeatureType::tournament, "2", "crown" },
        { FeatureType::tournament, "", "trophy" },
        { FeatureType::newUserTournamentGold, "", "cup_1" },
        { FeatureType::newUserTournamentSilver, "", "cup_2" },
        { FeatureType::newUserTournamentBronze, "", "cup_3" },
    };
    // The first match wins, so a row with a variant must stand before the plain row of its type: a
    // tournament with asset "2" gets the crown, others the trophy.
    for (const auto& item : featureItems)
        if (takes(item.type, item.variant)) return item.picture;
    return {};
}

MenuIndicatorsManager::IndicatorType JourneyFeature::indicator() const
{
    switch (featureType()) {
    case FeatureType::giftGrab:
        return MenuIndicatorsManager::Rewards;
    case FeatureType::clan:
        return MenuIndicatorsManager::Clan;
    case FeatureType::diceWorld:
    case FeatureType::prizeRoad:
    case FeatureType::tournament:
        return MenuIndicatorsManager::Events;
    default:
        return MenuIndicatorsManager::None;
    }
}
