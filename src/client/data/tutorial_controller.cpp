#include "tutorial_controller.h"

#include "user_settings.h"

void TutorialController::changeTutorialState(ServerTutorialStep step)
{
    if (std::exchange(m_step, step) != step) emit stepChanged();
}

ServerTutorialStep TutorialController::getTutorialStateFromServer() const
{
    const int told = m_game.the<UserSettingsManager>().getInt("PhysicalGame", "FakeTournamentState", 0);
    const bool isOngoing = told >= 0 && told < int(ServerTutorialStep::Claimed);
    return isOngoing ? ServerTutorialStep(told) : ServerTutorialStep::ShowJourney;
}
