#pragma once

#include "kit/menu_indicators_manager.h"
#include "tournaments/tournament_data.h"

enum class FeatureType {
    giftGrab,
    diceWorld,
    prizeRoad,
    clan,
    piggy,
    dailyMission,
    battlePass,
    social,
    quorvoGram,
    tournament,
    newUserTournamentGold,
    newUserTournamentSilver,
    newUserTournamentBronze,
    none,
};

/** Something of the game that a tier introduces. For its place in the menu, see menu/journey_gates.h. */
struct JourneyFeature {
    int id = 0;
    QString type;
    QString assetId; ///< a variant of its picture and texts; may be empty

    FeatureType featureType() const { return fromName<FeatureType>(type).value_or(FeatureType::none); }
    bool isTournament() const { return featureType() == FeatureType::tournament || isNewUserTournament(); }
    bool isNewUserTournament() const { return medal() != NewUserTournamentType::none; }
    NewUserTournamentType medal() const;

    // The keys of its texts
    QString featureTitle() const { return keyOf("feature_%1%2_title"); }
    QString description() const { return keyOf("feature_%1%2_description"); }
    QString featureDescription1() const { return keyOf("feature_info_%1%2_description1"); }
    QString featureDescription2() const { return keyOf("feature_info_%1%2_description2"); }

    /** Whether a picture that is meant for this type and variant is its own. One without a variant suits them all. */
    bool takes(FeatureType type, const QString& variant) const;
    QString picture() const;
    MenuIndicatorsManager::IndicatorType indicator() const; ///< of the tab that holds it

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field("asset_id", assetId);
    }

private:
    QString keyOf(const QString& pattern) const { return pattern.arg(nameOf(featureType()), assetId); }
};
