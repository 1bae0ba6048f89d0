#pragma once

#include "engine/game.h"

/** How far the new-user onboarding has come. */
enum class ServerTutorialStep {
    NotStarted,
    Started, ///< in the first game, which belongs to a simulated tournament
    Finished, ///< that game has ended; its leaderboard is due
    Claimed, ///< the prize, that is
    ClaimVelmoraCoin, ///< the coin shop is being introduced
    ShowJourney, ///< it is over, also for all who never had it
};

/**
 * The step of the new-user onboarding, the other way into the game, for the screens that wait for it or look different in
 * it.
 *
 * It shows nothing, see features/newuser. Nobody is in it until a login says so.
 */
class TutorialController : public QObject {
    Q_OBJECT

public:
    explicit TutorialController(Game& game)
        : m_game(game)
    {
    }

    ServerTutorialStep step() const { return m_step; }
    void changeTutorialState(ServerTutorialStep step);
    /** The server keeps the step, too, but only up to the claim: after that it is over for good. */
    ServerTutorialStep getTutorialStateFromServer() const;

    bool isFinished() const { return m_step == ServerTutorialStep::ShowJourney; } ///< offers and gifts may come
    bool isPlayingInMainGameplayTutorial() const { return m_step <= ServerTutorialStep::Started; }

    /** In the next match of this tournament, to which the onboarding has led. */
    std::optional<int> hideBackButtonInGameplay;

signals:
    void stepChanged();

private:
    Game& m_game;
    ServerTutorialStep m_step = ServerTutorialStep::ShowJourney;
};
