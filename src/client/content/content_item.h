#pragma once

#include "content_store.h"

#include <QVariantMap>

/**
 * One asset of the downloaded content, for a view: its main file as `data` and the addresses of its `files`.
 *
 *     ContentItem { id: pack; key: "tournament_pack_" + identifier }
 *     Image { source: pack.files.banner ?? "" }
 *
 * Each new key begins with nothing, and only the latest one arrives. One that can't be had never does.
 */
class ContentItem : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString key MEMBER m_key NOTIFY keyChanged)
    Q_PROPERTY(bool arrived READ arrived NOTIFY changed)
    Q_PROPERTY(QVariantMap data READ data NOTIFY changed)
    Q_PROPERTY(QVariantMap files READ files NOTIFY changed)

public:
    using Component::Component;

    bool arrived() const { return m_asset.has_value(); }
    QVariantMap data() const { return m_asset ? m_asset->json().toVariantMap() : QVariantMap(); }
    QVariantMap files() const;

signals:
    void keyChanged();
    void changed();

protected:
    void start() override;

private:
    Routine load();

    QString m_key;
    std::optional<ContentAsset> m_asset;
    Routine m_loading;
};
