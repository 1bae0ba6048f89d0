#pragma once

#include "engine/component.h"
#include "menu_carousel.h"
#include "wire/fields.h"

#include <QRect>
#include <QUrl>

/** The server's word that a feature, or the tournaments of one game, may have a banner. */
struct MenuBannerData {
    int id = -1;
    QString typeName; ///< its kind: "Piggy", "PhysicalTournament"
    int active = 0; ///< only tournaments heed it
    int gameDataId = -1; ///< -1: it is a feature's
    QString tag {}; ///< of its wallpaper in the downloaded content
    // For a carousel that lays its banners out itself; ours has cards of one size, in the server's order
    int priority = 0;
    std::vector<QRect> rect {};
    QRect promotionRect {};

    bool haveGameDataId() const { return gameDataId != -1; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("type", typeName);
        field("active", active);
        field("game_data_id", gameDataId);
        field("tag", tag);
        field("priority", priority);
        std::vector<std::vector<int>> rects;
        std::vector<int> promotion;
        field("rect", asJson(rects));
        field("promotion_rect", asJson(promotion));
        for (const std::vector<int>& it : rects)
            rect.push_back(it.size() == 4 ? QRect(it[0], it[1], it[2], it[3]) : QRect());
        promotion.resize(4);
        promotionRect = { promotion[0], promotion[1], promotion[2], promotion[3] };
    }
};

/**
 * The server's list of banners. It says which features have one and in what order; each says when, and how it looks.
 *
 *     banners.addKind("Piggy", [&piggy]() -> std::optional<CarouselBanner> { … });
 *
 * The view is a `BannerCard`, which tells analytics of its taps.
 */
class MenuBannersController : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /** The banner that it would show now. It is asked only when that would be seen. */
    using Kind = std::function<std::optional<CarouselBanner>()>;

    explicit MenuBannersController(Game& game)
        : Component(game)
    {
    }
    static MenuBannersController* create(QQmlEngine* engine, QJSEngine*) { return singleFor<MenuBannersController>(engine); }

    void addKind(const QString& name, Kind kind);
    void setData(std::vector<MenuBannerData> records) { m_records = std::move(records); }

    std::optional<MenuBannerData> recordOfGame(int gameDataId) const;
    std::vector<CarouselBanner> featureBanners() const;
    /** Names the features' wallpapers to the start-up load. */
    void addContent();
    Q_INVOKABLE QUrl wallpaper(int recordId) const { return m_wallpapers.value(recordId); }
    Q_INVOKABLE void reportClick(int recordId);

private:
    std::map<QString, Kind> m_kinds;
    std::vector<MenuBannerData> m_records;
    QHash<int, QUrl> m_wallpapers; ///< by the record's id
};
