#pragma once

#include "engine/component.h"

/**
 * Turns a `PrizeWheel` to the slot that the server has drawn: four whole turns and the way there, ever slower.
 *
 *     m_spin = new WheelSpin(game(), this);          // for the view: PrizeWheel { spin: dialog.spin }
 *     co_await m_spin->to(slot, prizes.size());
 */
class WheelSpin : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double angle READ angle NOTIFY turned) ///< degrees; slot k is under the pointer at k * 360 / count
    Q_PROPERTY(bool spinning MEMBER m_spinning NOTIFY turned)

public:
    using Component::Component;

    double angle() const { return m_angle; }
    /** Takes five seconds, less those that are `skipped` at its start. Each spin begins where the last one has ended. */
    Routine to(int slot, int count, double skipped = 0);

signals:
    void turned();

private:
    double m_angle = 0;
    bool m_spinning = false;
};
