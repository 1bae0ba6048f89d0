#include "idle_motion.h"

#include "engine/clock.h"

#include <cmath>

double IdleMotion::untilTheBeatAfter(double pause, const Clock& clock)
{
    const double beat = 1.5, now = clock.realTime();
    return std::max(beat, std::round((now + pause) / beat) * beat - now);
}

Routine IdleMotion::keepPlaying()
{
    for (;;) {
        co_await seconds(untilTheBeatAfter(m_pause, clock()));
        if (m_running) emit play();
    }
}
