#include "clock.h"

#include <ctime>

static double secondsSinceBoot()
{
    timespec now {};
    clock_gettime(CLOCK_BOOTTIME, &now); // unlike the monotonic clock it counts while the device sleeps
    return double(now.tv_sec) + now.tv_nsec * 1e-9;
}

static const QDateTime byHandStart(QDate(2026, 1, 1), QTime(12, 0), Qt::UTC);

Clock::Clock(bool byHand)
    : m_byHand(byHand)
    , m_startedAt(secondsSinceBoot())
{
}

double Clock::realTime() const
{
    return m_byHand ? m_byHandReal : secondsSinceBoot() - m_startedAt;
}

QDateTime Clock::device() const
{
    const QDateTime now = m_byHand ? byHandStart.addMSecs(qint64(m_byHandReal * 1000)) : QDateTime::currentDateTimeUtc();
    return now.addMSecs(qint64(m_deviceOffset * 1000));
}

void Clock::setDevice(const QDateTime& moment)
{
    m_deviceOffset += device().msecsTo(moment) / 1000.0;
}

void Clock::pause()
{
    if (m_pausedAt < 0) m_pausedAt = realTime();
}

void Clock::resume()
{
    if (m_pausedAt >= 0) m_pausedTime = realTime() - m_pausedAt;
    m_pausedAt = -1;
}

void Clock::advance(double seconds)
{
    m_byHandReal += seconds;
    m_delta = seconds * timeScale;
    m_time += m_delta;
    m_frameTime = m_delta;
    if (m_pausedTime > 0.01) {
        m_frameTime += m_pausedTime;
        m_pausedTime = 0;
    }
}
