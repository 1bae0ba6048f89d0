#include "touches.h"

#include <QGuiApplication>
#include <QPointingDevice>
#include <QSet>
#include <QTouchEvent>
#include <QWindow>

/** Or Qt keeps a finger's last move for the next frame, where it would drag again what the finger was let go of. */
static const bool movesComeAtOnce = qputenv("QML_NO_TOUCH_COMPRESSION", "1");

/** Hides how the fingers that were let go of move on, or they would drag again. They are only seen to leave. */
class NewFingers : public QObject {
public:
    void begin() { m_pressed.clear(); }

private:
    bool eventFilter(QObject* window, QEvent* event) override
    {
        const auto* touch = dynamic_cast<QTouchEvent*>(event);
        if (!touch || touch->type() == QEvent::TouchCancel) return false;
        QCoreApplication::sendPostedEvents(window, QEvent::TouchCancel);
        QList<QEventPoint> seen;
        for (const QEventPoint& finger : touch->points()) {
            if (finger.state() == QEventPoint::State::Pressed) m_pressed.insert(finger.id());
            if (finger.state() == QEventPoint::State::Released || m_pressed.contains(finger.id())) seen << finger;
        }
        if (seen.size() == touch->pointCount()) return false;
        QTouchEvent rest(touch->type(), touch->pointingDevice(), touch->modifiers(), seen);
        rest.setTimestamp(touch->timestamp());
        if (!seen.isEmpty()) QCoreApplication::sendEvent(window, &rest);
        return true;
    }

    QSet<int> m_pressed; ///< since all others were let go of
};

void letGoOfAllTouches()
{
    static NewFingers newFingers;
    newFingers.begin();
    for (const QInputDevice* device : QInputDevice::devices()) {
        if (device->type() != QInputDevice::DeviceType::TouchScreen) continue;
        for (QWindow* window : QGuiApplication::allWindows()) {
            window->installEventFilter(&newFingers);
            // Not at once: a touch may be what has led here, and Qt crashes when its fingers are let go of meanwhile
            QCoreApplication::postEvent(
                window, new QTouchEvent(QEvent::TouchCancel, static_cast<const QPointingDevice*>(device)));
        }
    }
}
