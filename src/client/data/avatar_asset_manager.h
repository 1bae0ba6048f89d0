#pragma once

#include "engine/game.h"

#include <QUrl>

/**
 * Where the pictures of avatars are. They come with the downloaded content, so avatars may be there before them:
 *
 *     Image { source: AvatarAssetManager.current.getAvatar(player.avatar.layers); sourceSize: Qt.size(96, 96) }
 *
 * A binding that reads `current` is evaluated anew when pictures arrive, and so every avatar fills itself.
 */
class AvatarAssetManager : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(AvatarAssetManager* current READ current NOTIFY changed)

public:
    explicit AvatarAssetManager(Game&) { }
    static AvatarAssetManager* create(QQmlEngine* engine, QJSEngine*);

    void clear();
    /** Pictures by the names of their layers: "avatar/hair_12". They replace older ones of the same name. */
    void addAtlas(const QHash<QString, QUrl>& pictures);

    QUrl getAvatarSprite(const QString& layer) const { return m_pictures.value(layer); }
    /** All layers, one over the other, as one picture; those that have none are left out. */
    Q_INVOKABLE QUrl getAvatar(const QStringList& layers) const;

    AvatarAssetManager* current() { return this; }

signals:
    void changed();

private:
    QHash<QString, QUrl> m_pictures;
};
