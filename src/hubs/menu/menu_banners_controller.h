#pragma once

#include "engine/component.h"
#include "menu_carousel.h"
#include "wire/fields.h"

/** The server's word that a feature, or the tournaments of one game, may have a banner. */
struct MenuBannerData {
    int id = -1;
    QString typeName; ///< its kind: "Piggy", "PhysicalTournament"
    int active = 0; ///< only tournaments heed it
    int gameDataId = -1; ///< -1: it is a feature's

    bool haveGameDataId() const { return gameDataId != -1; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("type", typeName);
        field("active", active);
        field("game_data_id", gameDataId);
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
    Q_INVOKABLE void reportClick(int recordId);

private:
    std::map<QString, Kind> m_kinds;
    std::vector<MenuBannerData> m_records;
};
