#include "countdown_timer.h"

#include "clock.h"

void CountdownTimer::startCountDown(double seconds)
{
    stop();
    if (seconds <= 0) return emit timerEnd();
    m_end = clock().realTime() + seconds;
    m_running = countDown(seconds);
}

double CountdownTimer::remainedTime() const
{
    return m_running.running() ? std::max(0.0, m_end - clock().realTime()) : 0;
}

Routine CountdownTimer::countDown(double seconds)
{
    co_await realSeconds(seconds);
    m_running = {};
    emit timerEnd();
}
