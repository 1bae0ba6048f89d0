#pragma once

#include <QDateTime>

class Game;
class NetworkTime;

/** `NetworkTime` as the server's records tell it, in Unix milliseconds. */
class ServerClock {
public:
    explicit ServerClock(Game& game);

    void setServerClock(qint64 unixMilliseconds); ///< for every reply that carries the server's clock

    QDateTime getServerClock() const;
    qint64 serverTimeStamp() const; ///< the same in Unix milliseconds
    qint64 timeLeft(qint64 unixMilliseconds) const; ///< milliseconds until then; negative when it is over
    qint64 secondsSince(qint64 unixMilliseconds) const; ///< whole ones; never below 0

private:
    NetworkTime& m_networkTime;
};
