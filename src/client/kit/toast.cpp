#include "toast.h"

#include "data/localization.h"

static constexpr double toastTime = 3; // seconds

void Toast::show(const QString& key)
{
    showText(the<LocalizationManager>().getValue(key));
}

void Toast::showText(const QString& text)
{
    m_text = text;
    m_stay.stop();
    m_stay = stay();
}

Routine Toast::stay()
{
    m_shown = true;
    emit changed();
    co_await realSeconds(toastTime);
    m_shown = false;
    emit changed();
}
