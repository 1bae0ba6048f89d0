#pragma once

#include <QQmlAbstractUrlInterceptor>
#include <QQuickImageProvider>

class QQmlEngine;

/**
 * Reads all drawings (.svg) that views show.
 *
 * Left to itself, Qt's reading thread still writes to the picture that it has just read when its view is gone, and now and
 * then that crashes the game. What a provider reads is handed over safely.
 */
class Drawings : public QQuickImageProvider, public QQmlAbstractUrlInterceptor {
public:
    static void in(QQmlEngine& engine);

private:
    Drawings();
    QUrl intercept(const QUrl& url, DataType type) override;
    QImage requestImage(const QString& id, QSize* size, const QSize& wanted) override;
};
