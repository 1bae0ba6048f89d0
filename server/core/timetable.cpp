#include "timetable.h"

#include <QDateTime>
#include <algorithm>

Timetable::Timetable(Source byHand)
    : m_byHand(std::move(byHand))
{
    m_alarm.setSingleShot(true);
    m_alarm.callOnTimeout([this] { runDue(); });
}

qint64 Timetable::now() const
{
    return m_running ? *m_running : clock();
}

qint64 Timetable::clock() const
{
    return m_ahead + (m_byHand ? m_byHand() : QDateTime::currentMSecsSinceEpoch());
}

void Timetable::at(qint64 moment, Job job)
{
    m_jobs.emplace(std::max(moment, now()), std::move(job));
    setAlarm();
}

void Timetable::moveOn(Duration by)
{
    m_ahead += by.count();
    setAlarm();
}

void Timetable::runDue()
{
    const qint64 until = now();
    while (!m_jobs.empty() && m_jobs.begin()->first <= until) {
        const auto due = m_jobs.extract(m_jobs.begin());
        m_running = due.key();
        due.mapped()();
        m_running.reset();
    }
    setAlarm();
}

void Timetable::setAlarm()
{
    constexpr qint64 longest = 60'000; // a timer stands still while the machine sleeps
    if (!m_byHand && !m_jobs.empty()) m_alarm.start(int(std::clamp<qint64>(m_jobs.begin()->first - now(), 0, longest)));
}
