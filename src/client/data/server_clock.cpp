#include "server_clock.h"

#include "engine/clock.h"
#include "engine/game.h"
#include "network_time.h"
#include "unix_time.h"

ServerClock::ServerClock(Game& game)
    : m_clock(game.clock())
    , m_networkTime(game.the<NetworkTime>())
{
}

void ServerClock::setServerClock(qint64 unixMilliseconds)
{
    const qint64 now = boundedUnixTime(unixMilliseconds);
    m_networkTime.updateTime(now);
    m_ahead = now - m_clock.device().toMSecsSinceEpoch();
}

QDateTime ServerClock::getServerClock() const
{
    return fromUnixTime(serverTimeStamp());
}

qint64 ServerClock::serverTimeStamp() const
{
    return m_clock.device().toMSecsSinceEpoch() + m_ahead;
}

qint64 ServerClock::timeLeft(qint64 unixMilliseconds) const
{
    return boundedUnixTime(unixMilliseconds) - serverTimeStamp();
}

qint64 ServerClock::secondsSince(qint64 unixMilliseconds) const
{
    return std::max<qint64>(0, -timeLeft(unixMilliseconds) / 1000);
}
