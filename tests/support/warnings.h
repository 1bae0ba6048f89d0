#pragma once

#include <QMutex>
#include <QRegularExpression>

/** Collects what QML and Qt warn of for as long as it lives. */
class Warnings {
public:
    /** The game's own logs warn of what it deals with, such as a lost reply. */
    enum class OwnLogs { Count, Pass };

    explicit Warnings(OwnLogs own)
    {
        s_own = own;
        take();
        s_usual = qInstallMessageHandler(collect);
    }
    ~Warnings()
    {
        qInstallMessageHandler(s_usual);
        s_expected = QRegularExpression("^$");
    }

    /** From now on it passes what the game says of damaged data. */
    static void expectOfDamage()
    {
        s_expected.setPattern("[Ss]kipped|can't be (used|had|played|verified)|^Negative value|^Error|^No content catalog"
                              "|is refused|makes no sense|not found|unknown sender|not supported|with id = 0|medals length"
                              "|Failed to get image");
    }

    /** Those that have come since the last time. */
    QStringList take()
    {
        const QMutexLocker lock(&s_mutex);
        return std::exchange(s_found, {});
    }

private:
    static void collect(QtMsgType type, const QMessageLogContext& context, const QString& text)
    {
        // What a bare machine says about itself
        static const QRegularExpression harmless(
            "audio device|PulseAudio|pulseaudio|libEGL|MESA|dbus|D-Bus"
            "|^QWebEngine\\w+ is neither|^Unsupported scale factor" // and the browser
            "|^QQuickTapHandler.* is missing from current event" // Qt 6.4 does, after a tap that something else has taken
            "|^QObject::disconnect: Unexpected nullptr parameter$" // and for a finger whose view has gone
            "|^AVStream duration" // Qt 6.8 has, of a film that tells its length elsewhere
            // The last step of an animation whose view has gone in the same frame
            "|^QQmlExpression: Attempted to evaluate an expression in an invalid context");
        const bool passes = s_own == OwnLogs::Pass && QByteArrayView(context.category).startsWith("brisundal.");
        if (type == QtDebugMsg || type == QtInfoMsg || type == QtFatalMsg || passes) return s_usual(type, context, text);
        const QMutexLocker lock(&s_mutex); // pictures are read in a thread
        if (!harmless.match(text).hasMatch() && !s_expected.match(text).hasMatch()) s_found << text;
    }

    static inline OwnLogs s_own;
    static inline QtMessageHandler s_usual;
    static inline QStringList s_found;
    static inline QRegularExpression s_expected { "^$" };
    static inline QMutex s_mutex;
};
