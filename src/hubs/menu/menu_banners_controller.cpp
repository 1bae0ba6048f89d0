#include "menu_banners_controller.h"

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
    return record != m_records.end() && record->haveGameDataId() ? std::optional(*record) : std::nullopt;
}

std::vector<CarouselBanner> MenuBannersController::featureBanners() const
{
    std::vector<CarouselBanner> banners;
    for (const MenuBannerData& record : m_records) {
        const auto kind = m_kinds.find(record.typeName);
        if (record.haveGameDataId() || kind == m_kinds.end()) continue;
        if (auto banner = kind->second()) {
            banner->properties["recordId"] = record.id;
            banners.push_back(*banner);
        }
    }
    return banners;
}

void MenuBannersController::reportClick(int recordId)
{
    const auto record = std::ranges::find(m_records, recordId, &MenuBannerData::id);
    if (record == m_records.end()) return;
    the<Analytics>().desingEvent(
        QString("Banners:%1:Clicked:ID_%2:Rect_-1").arg(record->typeName, QString::number(recordId)));
    the<MenuUIManager>().menuItemsAnalytics(record->typeName + "Banner");
}
