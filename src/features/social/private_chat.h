#pragma once

#include "chat/chat_room.h"
#include "chat/conversations.h"
#include "chat/outbox.h"

/** The conversation with one player, while it is looked at. What the player says waits at its end for the server. */
class PrivateChat : public ChatRoom {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(bool loading READ isLoading NOTIFY loadingChanged)

public:
    PrivateChat(const UserProfileData& partner, QObject* parent);

    bool isLoading() const { return m_loading; }
    void leave();

signals:
    void loadingChanged();

private:
    void start() override;
    void send(const ChatContent& content) override;
    Routine showWaiting(Outbox::Entry entry);
    Routine catchUp();
    void showHistory();
    bool isUpToDate() const; ///< all that the partner has said is here
    void show(int partnerId, const ChatMessage& message);
    void setLoading(bool loading);

    const UserProfileData m_partner;
    bool m_opening = true; ///< until what it opened for is here
    bool m_loading = false;
    int m_chatId = -1; ///< whose history is shown
    int m_lastSaid = 0; ///< the id of the player's last line
    int m_missed = 0; ///< new messages that couldn't be had: asking again makes sense when there are more
};
