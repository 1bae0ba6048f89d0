#include "avatar_asset_manager.h"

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
