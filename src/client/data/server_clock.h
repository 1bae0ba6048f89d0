#pragma once

#include <QDateTime>

class Clock;
class Game;
class NetworkTime;

/**
 * The server's time as the device's clock tells it: when the player changes the device's date, it changes, too.
 *
 * Asynchronous games, free entrances and clan chats go by it. Whatever starts or ends for everybody goes by
 * `NetworkTime`, which nobody can change.
 */
class ServerClock {
public:
    explicit ServerClock(Game& game);

    /** For every reply that carries the server's clock. Sets `NetworkTime`, too. */
    void setServerClock(qint64 unixMilliseconds);

    QDateTime getServerClock() const;
    qint64 serverTimeStamp() const; ///< the same in Unix milliseconds
    qint64 timeLeft(qint64 unixMilliseconds) const; ///< milliseconds until then; negative when it is over
    qint64 secondsSince(qint64 unixMilliseconds) const; ///< whole ones; never below 0

private:
    const Clock& m_clock;
    NetworkTime& m_networkTime;
    qint64 m_ahead = 0; ///< of the device's clock, in milliseconds
};
