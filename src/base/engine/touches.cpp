#include "touches.h"

#include <QGuiApplication>
#include <QPointingDevice>
#include <QTouchEvent>
#include <QWindow>

void letGoOfAllTouches()
{
    for (const QInputDevice* device : QInputDevice::devices()) {
        if (device->type() != QInputDevice::DeviceType::TouchScreen) continue;
        QTouchEvent letGo(QEvent::TouchCancel, static_cast<const QPointingDevice*>(device));
        for (QWindow* window : QGuiApplication::allWindows())
            QCoreApplication::sendEvent(window, &letGo);
    }
}
