#pragma once

#include <QLoggingCategory>
#include <QMutex>
#include <QStringList>

/** Listens to all that is logged while it lives: for the codes that the server tells, and for what the game must not. */
class LogEar {
public:
    LogEar()
    {
        const QMutexLocker lock(&s_mutex);
        s_game.clear();
        s_code.clear();
        s_usual = qInstallMessageHandler(hear);
        QLoggingCategory::setFilterRules("brisundal.*=true");
    }
    ~LogEar()
    {
        QLoggingCategory::setFilterRules("*.info=false"); // as walks have it
        qInstallMessageHandler(s_usual);
    }

    QString lastCode() const
    {
        const QMutexLocker lock(&s_mutex);
        return s_code;
    }

    /** Those of the words that the game has logged. */
    QStringList heardOf(QStringList words) const
    {
        const QMutexLocker lock(&s_mutex);
        words.removeIf([](const QString& word) { return !s_game.contains(word); });
        return words;
    }

private:
    static void hear(QtMsgType type, const QMessageLogContext& context, const QString& text)
    {
        {
            const QMutexLocker lock(&s_mutex);
            if (!QByteArray(context.category).contains("server"))
                s_game += text + '\n';
            else if (text.contains("The code for"))
                s_code = text.section(' ', -1);
        }
        if (type != QtInfoMsg && type != QtDebugMsg) s_usual(type, context, text);
    }

    static inline QString s_game, s_code;
    static inline QtMessageHandler s_usual;
    static inline QMutex s_mutex;
};
