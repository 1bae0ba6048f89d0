/*
 * Stores the onboarding step by its name and the shown journey as a mere key, both in the
 * preferences.
 */
#include "new_user_tutorial_data.h"

#include "engine/preferences.h"
#include "wire/names.h"

static constexpr char mainTutorialStepKey[] = "MainTutorialStep";
static constexpr char journeyShownKey[] = "menu_tutorial_shown";

NewUserTutorialData::NewUserTutorialData(Game& game)
    : m_preferences(game.the<Preferences>())
{
    // Found at construction, this step is left from a run that ended within the first game. It is
    // taken as past the coins.
    if (getTutorialStep() == NewUserTutorialStep::journeyProgress) saveTutorialStep(NewUserTutorialStep::completeTutorial);
}

NewUserTutorialStep NewUserTutorialData::getTutorialStep() const
{
    const QString stored = m_preferences.get<QString>(mainTutorialStepKey);
    // Case doesn't matter; a name that fits no step falls through to completeTutorial, as does an
    // empty one.
    for (const auto& [name, step] : enumNames<NewUserTutorialStep>())
        if (stored.compare(name, Qt::CaseInsensitive) == 0) return step;
    return NewUserTutorialStep::completeTutorial;
}

void NewUserTutorialData::saveTutorialStep(NewUserTutorialStep step)
{
    m_preferences.set(mainTutorialStepKey, nameOf(step));
}

bool NewUserTutorialData::hasBegun() const
{
    // Tells a stored completeTutorial from the fallback that getTutorialStep() gives.
    return m_preferences.has(mainTutorialStepKey);
}

bool NewUserTutorialData::journeyShown() const
{
    return m_preferences.has(journeyShownKey);
}

void NewUserTutorialData::noteJourneyShown()
{
    m_preferences.set(journeyShownKey, 1);
}
