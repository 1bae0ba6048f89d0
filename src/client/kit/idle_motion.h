#pragma once

#include "engine/component.h"

/**
 * Tells a view when to play a short motion of its own, so that a resting screen feels alive:
 *
 *     IdleMotion { pause: 6; onPlay: wink.restart() }
 *
 * Use it in place of an endless animation: even one that only waits keeps the screen being painted.
 */
class IdleMotion : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double pause MEMBER m_pause) ///< seconds
    Q_PROPERTY(bool running MEMBER m_running)

public:
    using Component::Component;

    /** Motions begin together, on a beat: a few cost the screen no more than one, and it rests in between. */
    static double untilTheBeatAfter(double pause, const Clock& clock);

signals:
    void play();

protected:
    void start() override { keepPlaying(); }

private:
    Routine keepPlaying();

    double m_pause = 6;
    bool m_running = true;
};
