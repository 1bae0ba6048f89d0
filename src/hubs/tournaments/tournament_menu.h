#pragma once

#include "engine/component.h"
#include "menu/menu_carousel.h"
#include "menu/running_games.h"
#include "tournament_controller.h"

/** The server's word that the tournaments of one game may have a banner. */
struct MenuBannerData {
    int id = -1;
    QString typeName;
    int active = 0;
    int gameDataId = -1; ///< -1: it is a feature's

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("type", typeName);
        field("active", active);
        field("game_data_id", gameDataId);
    }
};

/** The tournaments on the home page: their banners, the cards of unfinished games, and the news of further ones. */
class TournamentMenu : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void joinMenu();
    std::optional<MenuBannerData> recordOf(const TournamentController& tournament) const;
    std::vector<CarouselBanner> banners() const;

private:
    void restorePosition();
    void rememberPosition();
    std::vector<UserGameItem> cards(GameType type, bool ofClans);
    Routine offerNewTournaments();

    std::vector<MenuBannerData> m_records;
    bool m_inMenu = false;
};
