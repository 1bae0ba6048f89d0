#include "offer_looks.h"

#include "data/database.h"
#include "data/localization.h"
#include "data/resource_manager.h"
#include "data/reward_conversion.h"
#include "purchases/shop.h"
#include "rewards/reward_card.h"
#include "wire/json.h"

#include <QJsonDocument>

static QString lookKeyOf(int prefabId)
{
    return QString("offer_%1_v2").arg(prefabId);
}

/** By the surface that each is for. */
static QMap<QString, QString> backgroundKeysOf(const OfferMetaData& meta)
{
    return { { "shop", QString("offer_inshop_bg_%1").arg(meta.shopBkgID) },
        { "banner", QString("offer_banner_bg_%1").arg(meta.menuBannerBkgID) },
        { "tray", QString("offer_reward_bg_%1").arg(meta.rewardBgID) } };
}

std::optional<OfferMetaData> OfferMetaData::newFrom(const shopBundleClass& offer)
{
    const QJsonDocument meta = QJsonDocument::fromJson(offer.meta.toUtf8());
    return meta.isObject() ? read<OfferMetaData>(fromJson(meta.object())) : std::nullopt;
}

void OfferLooks::setCatalogue(const std::vector<shopBundleClass>& bundles)
{
    m_metaData.clear();
    for (const shopBundleClass& bundle : bundles)
        if (const auto meta = OfferMetaData::newFrom(bundle)) m_metaData.emplace(bundle.id, *meta);
}

ContentGroup OfferLooks::looksOf(const std::vector<shopBundleClass>& offers)
{
    m_looks.clear();
    ContentGroup group;
    for (const shopBundleClass& offer : offers)
        group.assets.push_back({ lookKeyOf(offer.prefabId), std::bind_front(&OfferLooks::keep, this, offer.prefabId) });
    return group;
}

ContentGroup OfferLooks::backgrounds()
{
    m_backgrounds.clear();
    QStringList keys;
    for (const auto& [id, meta] : m_metaData)
        keys << backgroundKeysOf(meta).values();
    keys.removeDuplicates();

    ContentGroup group;
    for (const QString& key : keys)
        group.assets.push_back(
            { key, [this](const ContentAsset& it) { m_backgrounds[it.key] = it.json().toVariantMap(); } });
    return group;
}

Routine OfferLooks::load(int prefabId)
{
    if (const auto look = co_await the<ContentBundleManager>().loadItem(lookKeyOf(prefabId))) keep(prefabId, *look);
}

void OfferLooks::keep(int prefabId, const ContentAsset& look)
{
    if (has(prefabId) || look.json().isEmpty()) return;
    m_looks[prefabId] = look.json().toVariantMap();
    m_looks[prefabId]["picture"] = look.files.value("picture");
}

QVariantList OfferLooks::cellsOf(const shopBundleClass& offer) const
{
    using enum RewardTypes::RewardType;
    static constexpr RewardType shown[] = { gem, exp, dice_token, PrizeRoadTicket, DiceWorldTicket, RealtimeTicket,
        tournamentTicket, DiceCover, chest, golden_ticket };
    QVariantList cells;
    for (const ResourceChange& change : the<Database>().get<ResourceManager>().newChanges(offer.rewards))
        if (std::ranges::count(shown, toReward(change, the<Database>()).type))
            cells << QVariant::fromValue(RewardCard::of(game(), change));
    return cells;
}

QVariantMap OfferLooks::cardOf(const shopBundleClass& offer) const
{
    auto meta = OfferMetaData::newFrom(offer);
    if (!meta && m_metaData.contains(offer.id)) meta = m_metaData.at(offer.id);
    const QVariantMap look = m_looks.value(offer.prefabId);
    const auto& texts = the<LocalizationManager>();
    const QString description = meta
        ? texts.getValue(meta->descriptionKey)
        : texts.tryGetValue(QString("bundle_%1_description").arg(offer.id)).value_or(texts.getValue("offer_description"));

    QVariantMap card {
        { "id", offer.id },
        { "title", texts.getValue(meta ? meta->titleKey : look["title"].toString()) },
        { "description", description },
        { "picture", look["picture"] },
        { "rewards", cellsOf(offer) },
        { "price", offer.price },
        { "oldPrice", Shop::undiscountedPrice(offer.price, offer.discount) },
        { "discount", offer.discount },
        { "endTime", offer.endTime() },
        { "popup", look["colors"] },
    };
    const auto keys = backgroundKeysOf(meta.value_or(OfferMetaData()));
    for (const auto& [surface, key] : keys.asKeyValueRange())
        card[surface] = meta && m_backgrounds.contains(key) ? m_backgrounds[key] : look["colors"];
    return card;
}
