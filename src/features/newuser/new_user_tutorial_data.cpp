#include "new_user_tutorial_data.h"

#include "data/user_data.h"
#include "engine/preferences.h"
#include "wire/names.h"

static constexpr char mainTutorialStepKey[] = "MainTutorialStep";
static constexpr char journeyShownKey[] = "menu_tutorial_shown";
static constexpr char finishedKey[] = "fake_tournament_finish";

NewUserTutorialData::NewUserTutorialData(Game& game)
    : m_game(game)
    , m_preferences(game.the<Preferences>())
{
    if (getTutorialStep() == NewUserTutorialStep::journeyProgress) saveTutorialStep(NewUserTutorialStep::completeTutorial);
}

NewUserTutorialStep NewUserTutorialData::getTutorialStep() const
{
    const QString stored = m_preferences.get<QString>(mainTutorialStepKey);
    for (const auto& [name, step] : enumNames<NewUserTutorialStep>())
        if (stored.compare(name, Qt::CaseInsensitive) == 0) return step;
    return NewUserTutorialStep::completeTutorial;
}

void NewUserTutorialData::saveTutorialStep(NewUserTutorialStep step)
{
    m_preferences.set(mainTutorialStepKey, nameOf(step));
}

bool NewUserTutorialData::hasTutorial() const
{
    return m_preferences.has(mainTutorialStepKey) && !m_preferences.has(finishedKey) && m_game.the<UserData>().level() == 1;
}

bool NewUserTutorialData::journeyShown() const
{
    return m_preferences.has(journeyShownKey);
}

void NewUserTutorialData::noteJourneyShown()
{
    m_preferences.set(journeyShownKey, 1);
}

void NewUserTutorialData::finish()
{
    saveTutorialStep(NewUserTutorialStep::completeTutorial);
    m_preferences.set(finishedKey, 0);
}
