#include "idle_motion.h"

Routine IdleMotion::keepPlaying()
{
    for (;;) {
        co_await seconds(m_pause);
        if (m_running) emit play();
    }
}
