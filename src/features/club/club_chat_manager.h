#pragma once

#include "chat/chat_message.h"
#include "chat/chat_room.h"
#include "kit/record_list.h"

/** The joined club on the screen. What the player says shows at once, and gets its mark with the server's echo. */
class ClubChatManager : public ChatRoom {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RecordList* members READ members CONSTANT)

public:
    using ChatRoom::ChatRoom;

    RecordList* members() { return &m_members; }

    Q_INVOKABLE void report(int senderId) { askToReport(senderId); }
    Q_INVOKABLE void leaveClub() { askToLeave(); }

private:
    void start() override;
    void send(const ChatContent& content) override;
    ChatLine lineOf(const ChatMessage& message) const;
    void messageReceived(const ChatMessage& message);
    void takeBack(int hash);
    void showMembers();
    Routine askToReport(int senderId);
    Routine askToLeave();

    RecordList m_members { this };
    QSet<int> m_pendingMessages; ///< their hashes
};
