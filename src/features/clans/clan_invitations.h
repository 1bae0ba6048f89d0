#pragma once

#include "engine/component.h"

/** What is done about clans outside their page: on a profile, and in a private chat. Each such place has one of its own. */
class ClanInvitations : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool invited MEMBER m_invited NOTIFY changed)

public:
    using Component::Component;

    Q_INVOKABLE void onInviteClanBtnCalled(int userId) { invite(userId); }
    /** A player's clan was tapped. True when it is the player's own, and the menu has gone there. */
    Q_INVOKABLE bool onBtnClanClicked(int clanId);
    /** An invitation or a request, which that player has sent. */
    Q_INVOKABLE void accept(int requestId, bool isInvite, int senderId);

signals:
    void changed();

private:
    Routine invite(int userId);

    bool m_invited = false;
};
