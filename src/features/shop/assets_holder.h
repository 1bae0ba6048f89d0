#pragma once

#include "content/content_bundle_manager.h"

#include <QFile>

/** Which of the game's pictures shows an item of the shop. The server's content may say; else it has the item's name. */
class AssetsHolder {
public:
    bool isLoaded() const { return m_pictures.has_value(); }
    void load(const ContentAsset& asset) { m_pictures = asset.json(); }

    /** Empty when there is none. */
    QString pictureOf(const QString& identifier) const
    {
        const QString name = m_pictures.value_or(QJsonObject()).value(identifier).toString(identifier);
        return QFile::exists(":/assets/pictures/" + name + ".svg") ? name : QString();
    }

private:
    std::optional<QJsonObject> m_pictures;
};
