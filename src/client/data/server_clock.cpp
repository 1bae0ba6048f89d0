#include "server_clock.h"

#include "engine/game.h"
#include "network_time.h"
#include "unix_time.h"

ServerClock::ServerClock(Game& game)
    : m_networkTime(game.the<NetworkTime>())
{
}

void ServerClock::setServerClock(qint64 unixMilliseconds)
{
    m_networkTime.updateTime(boundedUnixTime(unixMilliseconds));
}

QDateTime ServerClock::getServerClock() const
{
    return m_networkTime.now();
}

qint64 ServerClock::serverTimeStamp() const
{
    return m_networkTime.now().toMSecsSinceEpoch();
}

qint64 ServerClock::timeLeft(qint64 unixMilliseconds) const
{
    return boundedUnixTime(unixMilliseconds) - serverTimeStamp();
}

qint64 ServerClock::secondsSince(qint64 unixMilliseconds) const
{
    return std::max<qint64>(0, -timeLeft(unixMilliseconds) / 1000);
}
