#pragma once

#include "engine/component.h"
#include "new_user_tutorial_data.h"

/**
 * The new-user onboarding: the first game, the simulated leaderboard with its prize, the coin shop, the journey, and the
 * banner of the first real tournament.
 *
 * Each part begins where the stored steps say, so it goes on after a restart or a visit elsewhere. What can't be shown is
 * passed over.
 */
class NewUserTutorialController : public Component {
    Q_OBJECT

public:
    explicit NewUserTutorialController(Game& game);

    /** A login has told the server's step. */
    void begin();
    /** The menu is open: everything after the first game. */
    Routine greet();

private:
    void nameGuest();
    void homeDataReceived();
    Routine showLeaderboard();
    Routine getLeaderboardReward();
    Routine showVelmoraCoin();
    Routine makeFocusOnJourneyProgress();
    Routine focusOnMenuBanner();
    Routine untilBack(double patience);

    NewUserTutorialData m_data;
    bool m_hasEntered = false; ///< the first game's scene, since the login
    bool m_boardIsDue = false; ///< the simulated one, at each return to the menu until its prize is taken
    bool m_wantsPrize = false;
    int m_named = -1; ///< the player for whom a name was chosen last
};
