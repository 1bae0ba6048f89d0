#include "touches.h"

#include <QGuiApplication>
#include <QPointingDevice>
#include <QTouchEvent>
#include <QWindow>

/** Without it a finger that was let go of would drag again as soon as it moves on. It ends with the next touch. */
class MovesToNowhere : public QObject {
    bool eventFilter(QObject* window, QEvent* event) override
    {
        if (event->type() != QEvent::TouchBegin && event->type() != QEvent::TouchUpdate) return false;
        const auto states = static_cast<QTouchEvent*>(event)->touchPointStates();
        const bool presses = states.testFlag(QEventPoint::State::Pressed);
        if (presses) window->removeEventFilter(this);
        return !presses
            && !states.testFlag(QEventPoint::State::Released); // what one of several fingers holds has to see it leave
    }
};

void letGoOfAllTouches()
{
    static MovesToNowhere movesToNowhere;
    for (const QInputDevice* device : QInputDevice::devices()) {
        if (device->type() != QInputDevice::DeviceType::TouchScreen) continue;
        QTouchEvent letGo(QEvent::TouchCancel, static_cast<const QPointingDevice*>(device));
        for (QWindow* window : QGuiApplication::allWindows()) {
            QCoreApplication::sendEvent(window, &letGo);
            window->installEventFilter(&movesToNowhere);
        }
    }
}
