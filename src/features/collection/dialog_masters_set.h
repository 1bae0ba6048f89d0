#pragma once

#include "data/dice_collection.h"
#include "kit/base_dialog.h"

#include <QVariantMap>

/** An album opened: its masters set by set, what each set and the whole earn, and the way to more. */
class DialogMastersSet : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        QVariantMap album MEMBER m_head NOTIFY changed) ///< an `albumRow` with its rewards, and its source if there is a way
    Q_PROPERTY(QVariantList sets MEMBER m_sets NOTIFY changed) ///< masters, reward and complete
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)

public:
    DialogMastersSet();

    static void show(Game& game, const AlbumClass& album, bool showCollectButton);

    Q_INVOKABLE void onClickCollect();

signals:
    void changed();

private:
    Routine load(AlbumClass album, bool showCollectButton);

    QVariantMap m_head;
    QVariantList m_sets;
    bool m_waiting = false;
    QString m_way; ///< the address at which its masters are found
};
