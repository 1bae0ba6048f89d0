#pragma once

#include "clan_chat_message.h"
#include "engine/component.h"

/** What the clan's chat needs also while it isn't on the screen: it hears what is said, and sees a challenge through. */
class ClanPost : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    explicit ClanPost(Game& game);
    static ClanPost* create(QQmlEngine* engine, QJSEngine*) { return singleFor<ClanPost>(engine); }

    /** Starts a game with a member. If an entry has offered it, all see there who has taken it. */
    Q_INVOKABLE void sendChallengeRequest(int userId, int messageId = 0);

signals:
    void received(const ClanChatMessage& message);

private:
    Routine acceptChallengeMessage(int messageId);

    std::map<int, int> m_offers; ///< the entries whose games are being asked for, by their writers
};
