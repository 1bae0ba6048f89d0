#include "main_tutorial_manager.h"

#include "engine/game.h"
#include "engine/preferences.h"
#include "user_data.h"
#include "wire/names.h"

using States = MainTutorialManager::NewMainTutorialStates;

static const QString stateKey = QStringLiteral("current_main_tutorial_state");

MainTutorialManager::MainTutorialManager(Game& game)
    : m_game(game)
    , m_preferences(game.the<Preferences>())
{
}

void MainTutorialManager::changeState(States state)
{
    m_currentTutorialState = state;
    m_preferences.set(stateKey, nameOf(state));
}

void MainTutorialManager::setTutorialState(bool isNewTutorialActive)
{
    m_isNewTutorialActive = isNewTutorialActive;
    if (isNewTutorialActive) return changeState(States::EndOfTutorial);
    const QString stored = m_preferences.get<QString>(stateKey);
    const bool knowsTheGame = m_game.the<UserData>().level() > 1;
    if (knowsTheGame && stored.isEmpty()) return endTutorial(); // only the device has forgotten it
    m_currentTutorialState = fromName<States>(stored).value_or(knowsTheGame ? States::EndOfTutorial : States::RollAndHold);
}

QString MainTutorialManager::nextScene() const
{
    const bool isMatch = m_currentTutorialState >= States::RollAndHold && m_currentTutorialState <= States::SixesWithBonus;
    return isMatch ? "Tutorial_New" : "Menu";
}

void MainTutorialManager::endInGameTutorial()
{
    m_inGameTutorial.reset();
    changeState(States::EndOfTutorial);
}

void MainTutorialManager::endTutorial()
{
    changeState(States::EndOfTutorial);
    for (const char* hint :
        { "tutorial_dialog_shown", "gameplay_helper_effect", "dice_world_introduced", "tutorial_rules_info" })
        if (!m_preferences.has(hint)) m_preferences.set(hint, 1);
}
