#pragma once

#include <QMutex>
#include <QObject>
#include <QQmlAbstractUrlInterceptor>
#include <QSet>
#include <QUrl>

class QQmlEngine;

/**
 * Keeps each view's code, once loaded, as long as the engine lives.
 *
 * Left to itself, Qt 6.4 frees the code of closed views in its loading thread, and now and then just while the garbage
 * collector reads it, which crashes the game.
 */
class KeptViews : public QObject, public QQmlAbstractUrlInterceptor {
public:
    static void in(QQmlEngine& engine);

private:
    explicit KeptViews(QQmlEngine& engine);
    QUrl intercept(const QUrl& url, DataType type) override;
    void keep();

    QQmlEngine& m_engine;
    QMutex m_lock; // the loading thread asks for files, too
    QSet<QUrl> m_seen;
    QList<QUrl> m_new;
};
