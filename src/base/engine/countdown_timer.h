#pragma once

#include "component.h"

/** Counts seconds down for whoever belongs to no screen. Time that the application spends paused or asleep counts too. */
class CountdownTimer : public Component {
    Q_OBJECT

public:
    using Component::Component;

    /** Anew, if it runs already. With no time left it ends within the call. */
    void startCountDown(double seconds);
    void stop() { m_running.stop(); }
    double remainedTime() const; ///< 0 while it is idle

signals:
    void timerEnd();

private:
    Routine countDown(double seconds);

    double m_end = 0; ///< in real time
    Routine m_running;
};
