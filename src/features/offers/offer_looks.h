#pragma once

#include "content/content_bundle_manager.h"
#include "purchases/shop_catalogue.h"

#include <QVariantMap>

/** How an offer is presented: the JSON in its "meta". */
struct OfferMetaData {
    QString titleKey;
    QString descriptionKey;
    int rewardBgID = 0;
    int menuBannerBkgID = 0;
    int shopBkgID = 0;

    static std::optional<OfferMetaData> newFrom(const shopBundleClass& offer);

    template <class Fields> void fields(Fields& field)
    {
        field("titleKey", titleKey);
        field("descriptionKey", descriptionKey);
        field("rewardBgID", rewardBgID);
        field("menuBannerBkgID", menuBannerBkgID);
        field("shopBkgID", shopBkgID);
    }
};

/** The downloaded pictures and colours of offers, and what a view needs to show one. */
class OfferLooks : public Component {
    Q_OBJECT

public:
    using Component::Component;

    /** What the catalogue says of presentation holds for an offer that says nothing itself. */
    void setCatalogue(const std::vector<shopBundleClass>& bundles);

    /** For the start: the looks of these offers, and the backgrounds of all. Earlier ones are forgotten. */
    ContentGroup looksOf(const std::vector<shopBundleClass>& offers);
    ContentGroup backgrounds();
    Routine load(int prefabId);
    bool has(int prefabId) const { return m_looks.contains(prefabId); }

    /**
     * "id", "title", "description", "picture", "rewards", "price", "oldPrice", "discount", "endTime", and the colours of
     * its surfaces: "popup", "shop", "banner" and "tray".
     */
    QVariantMap cardOf(const shopBundleClass& offer) const;

private:
    void keep(int prefabId, const ContentAsset& look);
    QVariantList cellsOf(const shopBundleClass& offer) const;

    std::map<int, OfferMetaData> m_metaData; ///< by offer
    QHash<int, QVariantMap> m_looks; ///< by prefab
    QHash<QString, QVariantMap> m_backgrounds; ///< by the keys of their assets
};
