#include "network_time.h"

#include "engine/clock.h"
#include "engine/game.h"

NetworkTime::NetworkTime(Game& game)
    : m_clock(game.clock())
{
}

void NetworkTime::updateTime(qint64 unixMilliseconds)
{
    m_serverTimeStamp = QDateTime::fromMSecsSinceEpoch(unixMilliseconds, Qt::UTC);
    m_realTimeStamp = m_clock.realTime();
}

QDateTime NetworkTime::now() const
{
    return m_serverTimeStamp.addMSecs(qint64((m_clock.realTime() - m_realTimeStamp) * 1000));
}
