#pragma once

#include "asset_loader.h"

#include <QVariant>

/**
 * One picture of the content server, as an address that anything can show: the placeholder until the picture is there.
 *
 *     RemoteImage { id: cover; kind: AssetLoader.CoverTexture; number: player.diceCover }
 *     Image { source: cover.source }
 */
class RemoteImage : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(AssetLoader::Kind kind MEMBER m_kind NOTIFY wanted)
    Q_PROPERTY(QVariant number MEMBER m_number NOTIFY wanted)
    Q_PROPERTY(QUrl source READ source NOTIFY sourceChanged)
    Q_PROPERTY(bool arrived READ arrived NOTIFY sourceChanged)
    Q_PROPERTY(bool awaited READ isAwaited NOTIFY sourceChanged)
    Q_PROPERTY(QUrl placeholder READ placeholder NOTIFY wanted)
    Q_PROPERTY(int fadeTime READ fadeTime NOTIFY sourceChanged)

public:
    explicit RemoteImage(QObject* parent = nullptr);

    QUrl source() const { return arrived() ? m_picture : placeholder(); }
    bool arrived() const { return !m_picture.isEmpty(); }
    bool isAwaited() const { return m_awaited; } ///< it wasn't on the device when it was asked for
    QUrl placeholder() const { return AssetLoader::placeholder(m_kind); }
    /** Milliseconds in which it should appear; what was there from the start appears at once. */
    int fadeTime() const { return m_awaited ? int(AssetLoader::fadeTime(m_kind) * 1000) : 0; }

signals:
    void wanted(); ///< another picture than before
    void sourceChanged();

protected:
    void start() override;

private:
    AssetLoader::Kind m_kind = AssetLoader::DiceMaster;
    QVariant m_number; ///< or a name
    QUrl m_picture;
    bool m_awaited = false;
    Routine load();
    Routine m_loading;
};
