/*
 * Runs the speech bubble from a queue of text keys. startDialog() fills the queue and starts a
 * routine that waits and shows the first line; from then on displayNextDialog() completes a line,
 * takes the next or ends the conversation. One routine at a time, m_speaking, changes the text, so
 * it is stopped before another begins.
 */
#include "dialog_item.h"

#include "data/localization.h"
#include "engine/clock.h"

static constexpr double typeInterval = 0.02; // seconds between two letters
static constexpr double showTime = 0.25; // in which the bubble grows

void DialogItem::startDialog(const QStringList& keys, double delay, Manner manner)
{
    m_dialogs = {};
    for (const QString& key : keys)
        m_dialogs.push(key);
    m_textToWrite.clear();
    m_nextPointer = m_happy = m_waiting = false;
    m_takesTaps = true;
    emit changed();
    m_speaking.stop();
    m_speaking = startDialogWithDelay(delay, manner);
}

Routine DialogItem::startDialogWithDelay(double delay, Manner manner)
{
    co_await seconds(delay);
    // A bubble that is already shown doesn't grow again, so its typing starts without the extra
    // wait.
    const bool grows = !std::exchange(m_shown, true);
    if (!takeLine()) co_return;
    if (manner == Typed) {
        emit changed();
        if (grows) co_await seconds(showTime);
        co_await typeDialog();
        co_return;
    }
    complete();
    if (manner != Happy) co_return;
    co_await seconds(showTime);
    m_happy = true;
    emit changed();
}

bool DialogItem::takeLine()
{
    if (m_dialogs.empty()) return false;
    m_textToWrite = the<LocalizationManager>().getValue(m_dialogs.front());
    m_dialogs.pop();
    m_characterIndex = 0;
    m_nextPointer = false;
    return true;
}

Routine DialogItem::typeDialog()
{
    const double startTime = clock().time();
    while (m_characterIndex < m_textToWrite.size()) {
        // Counts from the clock and not by frames, so slow frames don't slow the typing: after
        // 0.05 seconds, 2 full intervals plus 1 show 3 letters.
        m_characterIndex = std::min(m_textToWrite.size(), qsizetype((clock().time() - startTime) / typeInterval) + 1);
        emit changed();
        co_await nextFrame();
    }
    complete();
}

void DialogItem::complete()
{
    m_characterIndex = m_textToWrite.size();
    m_nextPointer = true;
    emit changed();
}

void DialogItem::displayNextDialog()
{
    if (!m_takesTaps || m_waiting) return;
    if (!m_textToWrite.isEmpty() && !m_nextPointer) {
        m_speaking.stop();
        complete();
    } else if (takeLine()) {
        // A tap during the opening delay gets here too, as there is no text yet; the stop keeps
        // the delayed start from taking a second line.
        m_speaking.stop();
        m_shown = true;
        m_speaking = typeDialog();
    } else {
        m_waiting = true;
        // Set before ended() is emitted, because a listener may call startDialog(), which sets
        // these flags anew.
        m_nextPointer = m_takesTaps = false;
        emit changed();
        emit ended();
    }
}

void DialogItem::hideDialog()
{
    m_speaking.stop();
    m_shown = m_takesTaps = false;
    emit changed();
}
