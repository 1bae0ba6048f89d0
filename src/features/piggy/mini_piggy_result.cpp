/*
 * Shows the gain of a match in one routine: it takes the outcome, flies the gems to the piggy and
 * then sets the new total, so that isFull() below judges the sum with the gain in it.
 */
#include "mini_piggy_result.h"

#include "engine/canvas.h"
#include "kit/audio_manager.h"
#include "match/piggy_outcome.h"
#include "piggy_service.h"
#include "rewards/currency_animator.h"

Routine MiniPiggyResult::play(QPointer<QQuickItem> from, QPointer<QQuickItem> piggy)
{
    const PiggyCurrent outcome = the<PiggyOutcome>().take();
    if (outcome.value <= 0) co_return;
    m_gain = outcome.value;
    m_shown = true;
    emit changed();
    the<AudioManager>().play("BonusStar", 0.63);

    co_await seconds(0.6);
    // The item can be destroyed during the wait; the gems then start from the zero point.
    const QPointF origin = from ? Canvas::worldPosition(*from) : QPointF();
    co_await the<CurrencyAnimator>().startRewardParticle({ "gem", outcome.value, origin, piggy });
    the<PiggyService>().setUserData(UserPiggyData { .gems = outcome.sumValue });
    if (the<PiggyService>().isFull()) the<AudioManager>().play("FullCapacity", 0.1);

    co_await seconds(2.4);
    m_shown = false;
    emit changed();
}
