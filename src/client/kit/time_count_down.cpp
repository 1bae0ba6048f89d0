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
    m_shown = secondsLeft();
    emit textChanged();
}

void TimeCountDown::update(double)
{
    if (const qint64 left = secondsLeft(); left != m_shown) {
        m_shown = left;
        emit textChanged();
    }
    if (m_shown == 0 && !std::exchange(m_finished, true)) emit finished();
}

qint64 TimeCountDown::secondsLeft() const
{
    if (!m_targetTime.isValid()) return 0;
    // All countdowns change with the clock's second, in one frame
    const qint64 now = the<NetworkTime>().now().toSecsSinceEpoch();
    return std::max<qint64>(0, (m_targetTime.toMSecsSinceEpoch() - 1000 * now) / 1000);
}

QString TimeCountDown::text() const
{
    if (m_shown == 0) return {};
    const auto& texts = the<LocalizationManager>();
    const QString timer = texts.secToStringWithDetail(m_shown);
    return m_label.isEmpty() ? timer : texts.getValue(m_label) + ' ' + timer;
}
