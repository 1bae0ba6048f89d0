#include "countdown_timer.h"

#include "clock.h"

void CountdownTimer::startCountDown(double seconds)
{
    stop();
    if (seconds <= 0) return emit timerEnd();
    m_remainedTime = seconds;
    m_running = countDown();
}

void CountdownTimer::stop()
{
    m_running.stop();
    m_remainedTime = 0;
}

Routine CountdownTimer::countDown()
{
    while (m_remainedTime > 0) {
        co_await nextFrame();
        m_remainedTime -= clock().frameTime();
    }
    m_remainedTime = 0;
    m_running = {};
    emit timerEnd();
}
