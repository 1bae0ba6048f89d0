#pragma once

#include "kit/base_dialog.h"

#include "start_message.h"

/**
 * Tells the player what a start has to say. It stays until one of its buttons leads on, or starts the game again; those
 * that lead out of the game leave it open for the way back.
 */
class DialogVersionCheck : public BaseDialog, public StartMessage {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER title NOTIFY changed)
    Q_PROPERTY(QString message MEMBER message NOTIFY changed)
    Q_PROPERTY(QString picture MEMBER picture NOTIFY changed)
    Q_PROPERTY(QList<int> choices MEMBER choices NOTIFY changed)
    Q_PROPERTY(QString updateLog MEMBER updateLog NOTIFY changed)
    Q_PROPERTY(QString userId MEMBER userId NOTIFY changed)
    Q_PROPERTY(bool idCopied MEMBER m_idCopied NOTIFY changed)

public:
    DialogVersionCheck();

    static DialogVersionCheck* show(Game& game, const StartMessage& message);

    Q_INVOKABLE void press(int button);
    /** Never comes when only a new start leads out. */
    Outcome<bool> passed() const { return m_passed.outcome(); }

signals:
    void changed();

private:
    Routine startAnew();

    bool m_idCopied = false;
    Promise<bool> m_passed;
};
