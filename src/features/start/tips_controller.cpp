/*
 * Keeps one random tip on show and replaces it when its time is up, at a tap, or when the kind of
 * player changes. These ways meet in changeTip, which also restarts the timer.
 */
#include "tips_controller.h"

#include "data/localization.h"
#include "engine/after.h"
#include "engine/clock.h"
#include "engine/random.h"

static constexpr double interval = 5; // seconds that a tip stays
static constexpr double clickableLimit = 1.5; // seconds between two taps

void TipsController::setNewUser(bool newUser)
{
    if (newUser == m_newUser) return;
    m_newUser = newUser;
    emit newUserChanged();
    changeTip();
}

void TipsController::onClickNext()
{
    if (clock().time() < m_clickableFrom) return;
    m_clickableFrom = clock().time() + clickableLimit;
    changeTip();
}

void TipsController::changeTip()
{
    m_tip = randomTip();
    emit tipChanged();
    m_next.stop();
    m_next = after(*this, interval, [this] { changeTip(); });
}

QString TipsController::randomTip() const
{
    const QString name = m_newUser ? "new_user_tip" : "tip";
    const int count = the<LocalizationManager>().getValue(name + "_count").toInt();
    QString tip;
    // Draws again until the tip differs from the last one. With one tip that could never end, so a
    // count of 1 or less draws once.
    do
        tip = name + QString::number(the<Random>().bounded(std::max(1, count)));
    while (count > 1 && tip == m_tip);
    return tip;
}
