#include "touches.h"

#include <QGuiApplication>
#include <QHash>
#include <QMouseEvent>
#include <QPointingDevice>
#include <QSet>
#include <QWindow>

/** Or Qt keeps a finger's last move for the next frame, where it would drag again what the finger was let go of. */
static const bool movesComeAtOnce = qputenv("QML_NO_TOUCH_COMPRESSION", "1");

/**
 * Knows what fingers and the mouse press, and hides how they move on once they were let go of, or they would drag again.
 * Fingers are still seen to leave, but as if they had been down ever since the game started: too long for a tap.
 */
class NewPresses : public QObject {
public:
    void letGo()
    {
        for (const QInputDevice* device : QInputDevice::devices()) {
            QList<QEventPoint> left; // a list that isn't told that they leave hangs where it was pulled to
            for (const int finger : m_pressed.take(device))
                left << gone(finger);
            if (left.isEmpty()) continue;
            // Not at once: a touch may be what has led here, and Qt crashes when its fingers are let go of meanwhile
            for (QWindow* window : QGuiApplication::allWindows())
                QCoreApplication::postEvent(
                    window, new QTouchEvent(QEvent::TouchCancel, static_cast<const QPointingDevice*>(device), {}, left));
        }
    }

private:
    static QEventPoint gone(int finger) { return { finger, QEventPoint::State::Released, {}, {} }; }

    bool eventFilter(QObject* receiver, QEvent* event) override
    {
        if (!receiver->isWindowType() || !event->isPointerEvent()) return false;
        if (event->type() != QEvent::TouchCancel) QCoreApplication::sendPostedEvents(nullptr, QEvent::TouchCancel);
        if (const auto* touch = dynamic_cast<QTouchEvent*>(event)) return hides(*touch, *receiver);
        const auto* mouse = dynamic_cast<QMouseEvent*>(event);
        return mouse && mouse->source() == Qt::MouseEventNotSynthesized && hides(*mouse);
    }

    bool hides(const QTouchEvent& touch, QObject& window)
    {
        QSet<int>& pressed = m_pressed[touch.device()];
        if (touch.type() == QEvent::TouchCancel) {
            pressed.clear();
            return false;
        }
        QList<QEventPoint> seen;
        for (const QEventPoint& finger : touch.points()) {
            if (finger.state() == QEventPoint::State::Pressed) pressed << finger.id();
            const bool presses = pressed.contains(finger.id());
            if (finger.state() == QEventPoint::State::Released) {
                // It comes first: a DragHandler takes the event from all after it, and a button would stay pressed for good
                seen.prepend(presses ? finger : gone(finger.id()));
                pressed.remove(finger.id());
            } else if (presses) {
                seen << finger;
            }
        }
        if (seen == touch.points()) return false;
        QTouchEvent rest(touch.type(), touch.pointingDevice(), touch.modifiers(), seen);
        rest.setTimestamp(touch.timestamp());
        if (!seen.isEmpty()) window.event(&rest); // past this filter
        return true;
    }

    bool hides(const QMouseEvent& mouse)
    {
        QSet<int>& pressed = m_pressed[mouse.device()];
        if (mouse.isBeginEvent()) pressed << mouse.points().first().id();
        const bool wasLetGo = pressed.isEmpty() && (mouse.buttons() || mouse.isEndEvent());
        if (!mouse.buttons()) pressed.clear();
        return wasLetGo;
    }

    QHash<const QInputDevice*, QSet<int>> m_pressed; ///< each device's fingers that press something; a mouse has one
};

static NewPresses& newPresses()
{
    static NewPresses one;
    return one;
}

static void watchPresses()
{
    QCoreApplication::instance()->installEventFilter(&newPresses());
}
Q_COREAPP_STARTUP_FUNCTION(watchPresses)

void letGoOfAllTouches()
{
    newPresses().letGo();
}
