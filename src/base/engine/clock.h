#pragma once

#include <QDateTime>

/**
 * The times of one game, read in this one place.
 *
 * Game time is what play is measured in: it follows `timeScale` and stands still while the application is paused. Real
 * time counts on through pauses and the device's sleep and doesn't care about the device's date. The device's clock is
 * what the player may set at will; the server's clock is `NetworkTime`. All in seconds, or moments in UTC.
 */
class Clock {
public:
    explicit Clock(bool byHand);

    double time() const { return m_time; } ///< game time since the start
    double delta() const { return m_delta; } ///< game time of this frame
    double frameTime() const { return m_frameTime; } ///< the same, with a pause that has just ended added to its first frame
    double realTime() const; ///< since the start
    QDateTime device() const; ///< the device's clock

    double timeScale = 1;

    void pause();
    void resume();

    /** One frame begins. Only the frame loop calls this. */
    void advance(double seconds);

    /** For tests: lets real time and the device's clock go on with no frame in between, as while the device sleeps. */
    void sleep(double seconds) { m_byHandReal += seconds; }
    /** For tests: the player sets the device's date. */
    void setDevice(const QDateTime& moment);

private:
    const bool m_byHand;
    double m_startedAt = 0;
    double m_byHandReal = 0;
    double m_deviceOffset = 0;
    double m_time = 0;
    double m_delta = 0;
    double m_frameTime = 0;
    double m_pausedAt = -1;
    double m_pausedTime = 0;
};
