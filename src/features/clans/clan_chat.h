#pragma once

#include "chat/chat_room.h"
#include "clan_chat_message.h"
#include "clan_requests.h"

/** The clan's chat on the screen. What the player says shows at once, and gets its mark with the server's echo. */
class ClanChat : public ChatRoom {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool waiting MEMBER m_waiting NOTIFY changed)
    Q_PROPERTY(int onlineMemberCount MEMBER m_onlineMemberCount NOTIFY changed)
    Q_PROPERTY(bool offersChallenge READ offersChallenge CONSTANT)
    Q_PROPERTY(QDateTime challengeReadyAt READ challengeReadyAt NOTIFY changed)

public:
    using ChatRoom::ChatRoom;

    bool offersChallenge() const;
    QDateTime challengeReadyAt() const { return challengeCoolDown().end(); }

    Q_INVOKABLE void sendChallengeMessage();
    Q_INVOKABLE void reportMessage(int id, int senderId) { report(id, senderId); }

    /** A new entry, the echo of one of the player's, or another content for one that is there. */
    void clanChatMessageReceived(const ClanChatMessage& message);

signals:
    void changed();

private:
    void start() override;
    void send(const ChatContent& content) override;
    void clearHistory();
    void needHistory();
    Routine getHistory();
    Routine countOnline();
    Routine sendChatMessage(ClanMessageType type, QString content);
    Routine report(int id, int senderId);
    ClanCoolDown challengeCoolDown() const;

    std::map<int, ClanChatMessage> m_messageMap; ///< by id, or by uid until the echo
    bool m_chatHistoryReceived = false;
    bool m_waiting = false;
    int m_onlineMemberCount = 0;
    Routine m_asking;
};
