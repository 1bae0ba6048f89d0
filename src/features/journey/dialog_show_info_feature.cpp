/*
 * Fills the dialog that explains a feature, from one of two sources. A tournament for new users
 * with a described pack supplies title, texts and banner at once. Everything else takes its texts
 * from the feature, while the banner is searched for in a content item and announced by a signal
 * when found.
 */
#include "dialog_show_info_feature.h"

#include "content/content_bundle_manager.h"
#include "tournaments/tournaments_manager.h"

#include <QJsonArray>

std::optional<NewUserTournamentAsset> NewUserTournamentAsset::of(Game& game, const JourneyFeature& feature)
{
    if (!feature.isNewUserTournament()) return {};
    const ContentAsset* pack = game.the<TournamentsManager>().getNewUserTournamentAsset(feature.medal());
    const QJsonObject says = pack ? pack->json() : QJsonObject();
    // Catches a missing pack as well, since that leaves the object empty. Past this line pack
    // can't be null.
    if (!says.contains("infoTitleKey")) return {};
    // A pack that names no banner falls back to its own key.
    return NewUserTournamentAsset { says["infoJourneyBannerPrefab"].toString(pack->key), says["infoTitleKey"].toString(),
        says["infoDescriptionKey1"].toString(), says["infoDescriptionKey2"].toString(),
        says["rewardsIcon"].toVariant().toStringList() };
}

DialogShowInfoFeature::DialogShowInfoFeature()
    : BaseDialog("Journey/InfoFeatureView")
{
}

void DialogShowInfoFeature::initDialog(const JourneyFeature& feature)
{
    m_picture = feature.picture();
    if (const auto asset = NewUserTournamentAsset::of(game(), feature)) {
        m_title = asset->infoTitleKey;
        m_descriptions = { asset->infoDescriptionKey1, asset->infoDescriptionKey2 };
        // A pack with just one description would otherwise leave an empty paragraph.
        m_descriptions.removeAll(QString());
        m_banner = asset->infoJourneyBannerPrefab;
    } else {
        m_title = feature.featureTitle();
        if (feature.isNewUserTournament())
            m_descriptions = { feature.description() }; // it is over, and its asset gone
        else
            m_descriptions = { feature.featureDescription1(), feature.featureDescription2() };
        // Returns before the banner is known, so the picture set above stands in until then.
        loadContent(feature);
    }
}

// Takes the feature by value, because the routine goes on after the caller's reference may have
// ended.
Routine DialogShowInfoFeature::loadContent(JourneyFeature feature)
{
    const std::optional<ContentAsset> content = co_await the<ContentBundleManager>().loadItem("feature_assets1");
    if (!content) {
        qInfo("JourneyLiveOpsContent with key feature_assets1 not found");
        co_return;
    }
    const QJsonArray entries = content->json().value("featureTournaments").toArray();
    for (const QJsonValue& entry : entries) {
        const auto type = fromName<FeatureType>(entry["featureType"].toString());
        // Entries with an unknown type name are skipped. The first one that the feature accepts
        // wins, and if none does the picture stays.
        if (!type || !feature.takes(*type, entry["assetId"].toString())) continue;
        m_banner = entry["banner"].toString();
        emit bannerChanged();
        co_return;
    }
}
