#pragma once

#include "clan_requests.h"
#include "kit/base_dialog.h"

/** A text for all members, which a leader may send twice a day and a co-leader once. */
class ClanLeaderMessagePopup : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QDateTime readyAt READ readyAt CONSTANT)

public:
    ClanLeaderMessagePopup();
    static void show(Game& game, ClanUserType role);

    QDateTime readyAt() const { return coolDown().end(); }
    Q_INVOKABLE void onBtnSendMessage(const QString& text) { send(text.trimmed()); }

private:
    ClanCoolDown coolDown() const;
    Routine send(QString text);

    ClanUserType m_role = ClanUserType::leader;
};
