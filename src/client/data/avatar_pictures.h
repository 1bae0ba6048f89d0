#pragma once

#include <QCache>
#include <QMutex>
#include <QQuickImageProvider>

/** Draws the layers of an avatar into one picture, which costs a screen full of players a fifth of the memory and painting.
 */
class AvatarPictures : public QQuickImageProvider {
public:
    AvatarPictures()
        : QQuickImageProvider(Image)
        , m_layers(64) // every part of all faces, in one size
    {
    }

    /** Of pictures in files, the lowest first. It names them all, so Qt keeps one for each that looks different. */
    static QUrl address(const QList<QUrl>& layers);

    QImage requestImage(const QString& id, QSize* size, const QSize& requestedSize) override;

private:
    QImage layer(const QString& file, const QSize& size);

    QMutex m_mutex; // a thread of Qt's asks for what isn't seen yet
    QCache<std::pair<QString, int>, QImage> m_layers; ///< the last small ones, by file and width: players share them
};
