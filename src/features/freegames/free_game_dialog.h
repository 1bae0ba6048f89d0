#pragma once

#include "kit/studio_dialog.h"

/** What the Play button opens: a card for each kind of match that is free today, and the track that wins fill. */
class FreeGameDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QStringList kinds MEMBER m_kinds NOTIFY changed) ///< names of `GameType`s

public:
    FreeGameDialog();

    /** Unless something else is open, or about to open. */
    static void show(Game& game);

    Q_INVOKABLE void play(const QString& kind);

signals:
    void changed();

private:
    QStringList m_kinds;
};
