#pragma once

#include "engine/component.h"
#include "menu/menu_carousel.h"
#include "menu/running_games.h"
#include "tournament_controller.h"

#include <set>

/** The tournaments on the home page: their banners, the cards of unfinished games, and the news of further ones. */
class TournamentMenu : public Component {
    Q_OBJECT

public:
    using Component::Component;

    void joinMenu();
    std::vector<CarouselBanner> banners() const; ///< with those of the features, when there is room for them

    // ---- the banners of the tournaments for new users, which the journey hands over one by one

    /** The tournament it belongs to, or none when there is no such banner. */
    std::optional<int> moveToNewUserTournamentBanner(NewUserTournamentType medal);
    /** It looks locked whatever the player's level, at most until the menu is left. */
    void lock(NewUserTournamentType medal);
    void unLock(NewUserTournamentType medal);
    bool isLocked(NewUserTournamentType medal) const { return m_locked.contains(medal); }

signals:
    void locksChanged();

private:
    void restorePosition();
    void rememberPosition();
    std::vector<UserGameItem> cards(GameType type, bool ofClans);
    PlayerCard opponentIn(const TournamentController& tournament) const;
    Routine offerNewTournaments();

    std::set<NewUserTournamentType> m_locked;
    bool m_inMenu = false;
};
