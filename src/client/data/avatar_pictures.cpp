/*
 * Packs the files of an avatar's layers into one image address, and paints them over each other
 * when Qt asks for that address. Scaled layers are cached, as many avatars share them.
 */
#include "avatar_pictures.h"

#include <QGuiApplication>
#include <QImageReader>
#include <QPainter>
#include <QQmlFile>

QUrl AvatarPictures::address(const QList<QUrl>& layers)
{
    QByteArrayList files;
    for (const QUrl& layer : layers)
        files << layer.toEncoded();
    // Encoded addresses contain no blanks, so a blank can separate them. The URL variant of Base64
    // avoids the slash and the plus.
    return QUrl("image://avatar/" + files.join(' ').toBase64(QByteArray::Base64UrlEncoding));
}

QImage AvatarPictures::requestImage(const QString& id, QSize* size, const QSize& requestedSize)
{
    QImage avatar(requestedSize, QImage::Format_ARGB32_Premultiplied);
    avatar.fill(Qt::transparent);
    QPainter painter(&avatar);
    for (const QByteArray& address : QByteArray::fromBase64(id.toLatin1(), QByteArray::Base64UrlEncoding).split(' ')) {
        const QImage picture = layer(QQmlFile::urlToLocalFileOrQrc(QUrl::fromEncoded(address)), requestedSize);
        // Centres a layer of other proportions: 96 x 80 in 96 x 96 moves down by 8.
        const QSize margins = (requestedSize - picture.size()) / 2;
        painter.drawImage(margins.width(), margins.height(), picture);
    }
    *size = requestedSize;
    return avatar;
}

QImage AvatarPictures::layer(const QString& file, const QSize& size)
{
    const std::pair key(file, size.width());
    const bool isShared = size.width() <= 256 * qGuiApp->devicePixelRatio(); // a larger avatar is alone on its screen
    if (isShared) {
        // Qt may call from several threads. The lock isn't held while a file is decoded, so two
        // threads may at worst decode the same layer twice.
        const QMutexLocker lock(&m_mutex);
        if (const QImage* known = m_layers.object(key)) return *known;
    }
    QImageReader reader(file);
    reader.setScaledSize(reader.size().scaled(size, Qt::KeepAspectRatio));
    const QImage picture = reader.read();
    if (isShared) {
        const QMutexLocker lock(&m_mutex);
        m_layers.insert(key, new QImage(picture));
    }
    return picture;
}
