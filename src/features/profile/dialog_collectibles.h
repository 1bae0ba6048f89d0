#pragma once

#include "kit/base_dialog.h"

#include <QVariantList>

/** The covers, the masters or the albums of another player, to look at. */
class DialogCollectibles : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Kind kind MEMBER m_kind NOTIFY changed)
    Q_PROPERTY(QVariantList items MEMBER m_items NOTIFY changed)
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)
    Q_PROPERTY(bool failed MEMBER m_failed NOTIFY changed)

public:
    enum Kind : int { Covers, Masters, Albums };
    Q_ENUM(Kind)

    DialogCollectibles();

    static void show(Game& game, int userId, Kind kind);

signals:
    void changed();

private:
    Routine load(int userId);

    Kind m_kind = Covers;
    QVariantList m_items;
    bool m_waiting = false;
    bool m_failed = false;
};
