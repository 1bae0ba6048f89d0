#include "drawings.h"

#include <QImageReader>
#include <QQmlEngine>
#include <QQmlFile>

void Drawings::in(QQmlEngine& engine)
{
    auto* drawings = new Drawings;
    engine.addImageProvider("drawing", drawings);
    engine.addUrlInterceptor(drawings);
}

Drawings::Drawings()
    : QQuickImageProvider(Image)
{
}

QUrl Drawings::intercept(const QUrl& url, DataType type)
{
    const QString file = QQmlFile::urlToLocalFileOrQrc(url);
    if (type != UrlString || !file.endsWith(".svg")) return url;
    return QUrl("image://drawing/" + QUrl::toPercentEncoding(file, "/"));
}

/** Sharp at any size, of which a view may name one side only. */
QImage Drawings::requestImage(const QString& id, QSize* size, const QSize& wanted)
{
    QImageReader reader(QUrl::fromPercentEncoding(id.toUtf8()));
    *size = reader.size();
    if (wanted.width() > 0 || wanted.height() > 0)
        reader.setScaledSize(size->scaled(wanted, Qt::KeepAspectRatioByExpanding));
    return reader.read();
}
