#pragma once

#include "content/content_store.h"

#include <QColor>
#include <QVariantMap>

/**
 * The skin of the running season, for whatever shows the pass; see assets/content/README.md.
 *
 * Until one has come, and for each part that it lacks, views keep their own look.
 */
class BattlePassLiveOpsContent : public Component {
    Q_OBJECT
    QML_NAMED_ELEMENT(PassSkin)
    QML_SINGLETON
    Q_PROPERTY(QVariantMap data MEMBER m_data NOTIFY changed) ///< its colours and the key of its "title"
    Q_PROPERTY(QVariantMap files MEMBER m_files NOTIFY changed)
    Q_PROPERTY(QUrl currencyIcon READ currencyIcon NOTIFY changed)
    Q_PROPERTY(QColor goldenTextColor READ goldenTextColor NOTIFY changed)

public:
    explicit BattlePassLiveOpsContent(Game& game);
    static BattlePassLiveOpsContent* create(QQmlEngine* engine, QJSEngine*)
    {
        return singleFor<BattlePassLiveOpsContent>(engine);
    }

    QUrl currencyIcon() const;
    QColor goldenTextColor() const;

signals:
    void changed();

private:
    Routine setContent(QString key);

    QString m_key; ///< of the one that is there
    QVariantMap m_data, m_files;
    Routine m_loading;
};
