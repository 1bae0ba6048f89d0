#pragma once

#include "kit/dialog_manager.h"

/** The picker for one of the player's dice masters, which a chat sends like a sticker. It stays open after a choice. */
class Attachment : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<int> masters MEMBER m_masters NOTIFY changed)
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)
    Q_PROPERTY(bool unanswered MEMBER m_unanswered NOTIFY changed)

public:
    using Send = std::function<void(int master)>;

    Attachment();

    static Attachment* show(Game& game, const Send& send, DialogShowOption option = DialogShowOption::OnTop);

    Q_INVOKABLE void onClickMaster(int master) { m_send(master); }
    Q_INVOKABLE void onClickRetry() { fill(); }

signals:
    void changed();

private:
    Routine fill();
    void add(int master);

    Send m_send;
    QList<int> m_masters;
    bool m_waiting = false;
    bool m_unanswered = false;
};
