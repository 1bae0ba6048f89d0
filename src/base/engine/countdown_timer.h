#pragma once

#include "component.h"

/** Counts seconds down for whoever belongs to no screen. Time that the application spends paused counts too. */
class CountdownTimer : public Component {
    Q_OBJECT

public:
    using Component::Component;

    /** Anew, if it runs already. With no time left it ends within the call. */
    void startCountDown(double seconds);
    void stop();
    double remainedTime() const { return m_remainedTime; } ///< 0 while it is idle

signals:
    void timerEnd();

private:
    Routine countDown();

    double m_remainedTime = 0;
    Routine m_running;
};
