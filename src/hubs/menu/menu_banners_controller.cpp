/*
 * Joins the server's banner records with the kinds that features register. `setData` brings the
 * records; `featureBanners` turns those of features into cards, while `recordOfGame` looks up a
 * tournament's. The record's id ties a card to its wallpaper and to the report of its tap.
 */
#include "menu_banners_controller.h"

#include "content/content_bundle_manager.h"
#include "engine/registry.h"
#include "link/analytics.h"
#include "menu_ui_manager.h"

void MenuBannersController::addKind(const QString& name, Kind kind)
{
    if (!m_kinds.emplace(name, std::move(kind)).second) registeredTwice("kind of banner", name);
}

std::optional<MenuBannerData> MenuBannersController::recordOfGame(int gameDataId) const
{
    const auto record = std::ranges::find(m_records, gameDataId, &MenuBannerData::gameDataId);
    // Asking for -1 would find a feature's record, so such a match is turned down.
    return record != m_records.end() && record->haveGameDataId() ? std::optional(*record) : std::nullopt;
}

std::vector<CarouselBanner> MenuBannersController::featureBanners() const
{
    std::vector<CarouselBanner> banners;
    for (const MenuBannerData& record : m_records) {
        const auto kind = m_kinds.find(record.typeName);
        // Records of games aren't cards of this list, and a kind that no feature has registered is
        // passed over.
        if (record.haveGameDataId() || kind == m_kinds.end()) continue;
        // A feature answers with nothing when it has no banner to show now; the order of the rest
        // stays the server's.
        if (auto banner = kind->second()) {
            banner->properties["recordId"] = record.id;
            banners.push_back(*banner);
        }
    }
    return banners;
}

void MenuBannersController::addContent()
{
    the<ContentBundleManager>().add(7, [this] {
        m_wallpapers.clear();
        ContentGroup group;
        for (const MenuBannerData& record : m_records) {
            const QString key = contentKey("banner_", record.tag);
            if (record.haveGameDataId() || key.isEmpty()) continue;
            // The id is copied, because `setData` may replace the records before the picture
            // arrives.
            group.assets.push_back({ key, [this, id = record.id](const ContentAsset& picture) {
                                        m_wallpapers[id] = picture.files.value(picture.key);
                                    } });
        }
        return group;
    });
}

void MenuBannersController::reportClick(int recordId)
{
    const auto record = std::ranges::find(m_records, recordId, &MenuBannerData::id);
    if (record == m_records.end()) return;
    // A tap on record 7 of kind "Piggy" gives "Banners:Piggy:Clicked:ID_7:Rect_-1", and
    // "PiggyBanner" as a possible first interaction.
    the<Analytics>().desingEvent(
        QString("Banners:%1:Clicked:ID_%2:Rect_-1").arg(record->typeName, QString::number(recordId)));
    the<MenuUIManager>().menuItemsAnalytics(record->typeName + "Banner");
}
