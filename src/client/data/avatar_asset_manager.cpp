/*
 * Maps layer names to picture addresses and announces each change, so that bindings look again.
 */
#include "avatar_asset_manager.h"

#include "avatar_pictures.h"

#include <QQmlEngine>

AvatarAssetManager* AvatarAssetManager::create(QQmlEngine* engine, QJSEngine*)
{
    // The engine takes ownership of the provider; its name is the host in the addresses of
    // `AvatarPictures`.
    engine->addImageProvider("avatar", new AvatarPictures);
    return singleFor<AvatarAssetManager>(engine);
}

void AvatarAssetManager::clear()
{
    m_pictures.clear();
    emit changed();
}

void AvatarAssetManager::addAtlas(const QHash<QString, QUrl>& pictures)
{
    m_pictures.insert(pictures);
    emit changed();
}

QUrl AvatarAssetManager::getAvatar(const QStringList& layers) const
{
    QList<QUrl> pictures;
    for (const QString& layer : layers)
        if (const QUrl picture = getAvatarSprite(layer); !picture.isEmpty()) pictures << picture;
    // Without any known picture the address stays empty, and no image is requested.
    return pictures.isEmpty() ? QUrl() : AvatarPictures::address(pictures);
}
