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
#include <QGuiApplication>

/**
 * The desktop forgets it when the connection ends, so it has one of its own, for as long as the game has the keys. Where
 * nobody listens, no screen sleeps either.
 */
void keepScreenAwake()
{
    QObject::connect(qGuiApp, &QGuiApplication::applicationStateChanged, [](Qt::ApplicationState state) {
        const QString connection = "awake", saver = "org.freedesktop.ScreenSaver";
        if (state != Qt::ApplicationActive) return QDBusConnection::disconnectFromBus(connection);
        QDBusMessage inhibit = QDBusMessage::createMethodCall(saver, "/org/freedesktop/ScreenSaver", saver, "Inhibit");
        inhibit << QCoreApplication::applicationName() << QString("A game is being played");
        QDBusConnection::connectToBus(QDBusConnection::SessionBus, connection).send(inhibit);
    });
}

#endif
