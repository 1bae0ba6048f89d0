#include "wheel_spin.h"

#include "audio_manager.h"
#include "engine/clock.h"

#include <QEasingCurve>

Routine WheelSpin::to(int slot, int count, double skipped)
{
    constexpr double duration = 5, turns = 4;
    const double from = std::fmod(m_angle, 360);
    const int places = std::max(1, count);
    const double target = 360 * turns + 360.0 * std::clamp(slot, 0, places - 1) / places;
    const QEasingCurve curve(QEasingCurve::OutCubic);
    the<AudioManager>().play("Spinning");
    m_spinning = true;
    for (const double began = clock().time() - skipped; clock().time() < began + duration;) {
        m_angle = std::lerp(from, target, curve.valueForProgress((clock().time() - began) / duration));
        emit turned();
        co_await nextFrame();
    }
    m_angle = target;
    m_spinning = false;
    emit turned();
}
