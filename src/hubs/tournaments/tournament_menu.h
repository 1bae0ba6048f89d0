#pragma once

#include "engine/component.h"
#include "menu/menu_carousel.h"
#include "menu/running_games.h"
#include "tournament_controller.h"

/** The tournaments on the home page: their banners, the cards of unfinished games, and the news of further ones. */
class TournamentMenu : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void joinMenu();
    std::vector<CarouselBanner> banners() const;

private:
    void restorePosition();
    void rememberPosition();
    std::vector<UserGameItem> cards(GameType type, bool ofClans);
    Routine offerNewTournaments();

    bool m_inMenu = false;
};
