/*
 * Holds the progress of a start and announces each change to the view. Milestones set the base,
 * and parts are shown on top of it without moving it.
 */
#include "loading_bar.h"

#include "data/localization.h"

LoadingBar::LoadingBar(Game& game)
    : Component(game)
{
    // The default label is a translated text, so a change of language changes it.
    connect(&the<LocalizationManager>(), &LocalizationManager::changed, this, &LoadingBar::changed);
}

QString LoadingBar::label() const
{
    return m_label.isEmpty() ? the<LocalizationManager>().getValue("ls_loading") : m_label;
}

void LoadingBar::restart()
{
    m_reached = 0;
    m_fillAmount = 0;
    m_label.clear();
    m_details.clear();
    m_shown = true;
    emit changed();
}

void LoadingBar::fillMore(MileStone reached)
{
    if (int(reached) <= m_reached) return;
    m_reached = int(reached);
    // `SignedIn` is 3 and gives 0.6.
    m_fillAmount = m_reached * perMileStone;
    m_label.clear(); // they told of what led here
    m_details.clear();
    emit changed();
}

void LoadingBar::fillPart(double part, const QString& label, const QString& details)
{
    // Half a part after `SignedIn` gives (3 + 0.5) / 5 = 0.7, while `m_reached` stays 3.
    m_fillAmount = (m_reached + part) * perMileStone;
    m_label = label;
    m_details = details;
    emit changed();
}

Routine LoadingBar::complete()
{
    co_await seconds(1);
    m_fillAmount = 1;
    emit changed();
    // Gives the view time to show the full bar before the caller goes on.
    co_await seconds(0.15);
}

void LoadingBar::remove()
{
    m_shown = false;
    emit changed();
}
