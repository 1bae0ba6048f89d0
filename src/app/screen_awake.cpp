#include "screen_awake.h"

#include <QCoreApplication>

#if defined(Q_OS_ANDROID)
#include <QJniObject>

void keepScreenAwake()
{
    QNativeInterface::QAndroidApplication::runOnAndroidMainThread([] {
        constexpr jint keepScreenOn = 0x80;
        const QJniObject activity = QNativeInterface::QAndroidApplication::context();
        activity.callObjectMethod("getWindow", "()Landroid/view/Window;").callMethod<void>("addFlags", "(I)V", keepScreenOn);
    });
}

#else
#include <QDBusConnection>
#include <QDBusMessage>

/** The desktop forgets it when the program ends. Where nobody listens, no screen sleeps either. */
void keepScreenAwake()
{
    const QString saver = "org.freedesktop.ScreenSaver";
    QDBusMessage inhibit = QDBusMessage::createMethodCall(saver, "/org/freedesktop/ScreenSaver", saver, "Inhibit");
    QDBusConnection::sessionBus().send(inhibit << QCoreApplication::applicationName() << QString("A game is being played"));
}

#endif
