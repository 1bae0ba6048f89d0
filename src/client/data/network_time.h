#pragma once

#include <QDateTime>

class Clock;
class Game;

/**
 * The server's clock, by which starts, ends, unlocks and cool-downs are measured.
 *
 * Every reply that carries the server's time sets it. In between it follows real time: it goes on while the game is
 * paused or the device sleeps, and doesn't care when the player changes the device's date. Until the first reply it
 * stands in the year 1.
 */
class NetworkTime {
public:
    explicit NetworkTime(Game& game);

    void updateTime(qint64 unixMilliseconds);
    QDateTime now() const;

private:
    const Clock& m_clock;
    QDateTime m_serverTimeStamp { QDate(1, 1, 1), QTime(0, 0), Qt::UTC };
    double m_realTimeStamp = 0; // when that was
};
