#include "menu_indicators_manager.h"

#include "engine/preferences.h"

MenuIndicatorsManager::MenuIndicatorsManager(Game& game)
    : Component(game)
    , m_preferences(the<Preferences>())
{
}

void MenuIndicatorsManager::addIndicateValue(IndicatorType type, int count, bool replace)
{
    if (type == m_selected || !m_preferences.has("new_user")) return;
    set(type, replace ? count : m_counts.at(type) + count);
}

void MenuIndicatorsManager::hideIndicator(IndicatorType type)
{
    set(type, 0);
}

void MenuIndicatorsManager::reset()
{
    m_counts.fill(0);
    select(None);
}

void MenuIndicatorsManager::select(IndicatorType type)
{
    m_selected = type;
    set(type, 0);
}

void MenuIndicatorsManager::set(IndicatorType type, int count)
{
    m_counts[type] = count;
    emit changed();
}
