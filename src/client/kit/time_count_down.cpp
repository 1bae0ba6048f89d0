#include "time_count_down.h"

#include "data/localization.h"
#include "data/network_time.h"

void TimeCountDown::start()
{
    connect(&the<LocalizationManager>(), &LocalizationManager::changed, this, &TimeCountDown::textChanged);
    setTargetTime(m_targetTime);
}

void TimeCountDown::setTargetTime(const QDateTime& targetTime)
{
    const QDateTime moment = targetTime.toUTC(); // a local time is reckoned with anew in every frame
    if (moment != m_targetTime) m_finished = !moment.isValid() || moment <= the<NetworkTime>().now();
    m_targetTime = moment;
    show(secondsLeft());
}

void TimeCountDown::show(qint64 seconds)
{
    const bool wasRunning = running();
    m_shown = seconds;
    emit textChanged();
    if (running() != wasRunning) emit runningChanged();
}

void TimeCountDown::update(double)
{
    if (const qint64 left = secondsLeft(); left != m_shown) show(left);
    if (m_shown == 0 && !std::exchange(m_finished, true)) emit finished();
}

qint64 TimeCountDown::secondsLeft() const
{
    const QDateTime now = the<NetworkTime>().now();
    if (!m_targetTime.isValid() || now >= m_targetTime) return 0;
    // All countdowns change with the clock's second, in one frame; only the end comes in its own
    return std::max<qint64>(1, m_targetTime.toSecsSinceEpoch() - now.toSecsSinceEpoch());
}

QString TimeCountDown::text() const
{
    if (m_shown == 0) return {};
    const auto& texts = the<LocalizationManager>();
    const QString timer = texts.secToStringWithDetail(m_shown);
    return m_label.isEmpty() ? timer : texts.getValue(m_label) + ' ' + timer;
}
