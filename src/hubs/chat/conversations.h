#pragma once

#include "chat_message.h"
#include "data/user_profile_data.h"
#include "engine/component.h"

#include <map>
#include <set>

class SqliteHelper;

/** A conversation as it is listed: the partner, and how things stand. */
struct ChatProfileData : UserProfileData {
    int chatId = -1;
    int lastSender = -1;
    QString lastMessage {}; ///< as it is shown
    int newMessagesCount = 0; ///< of the partner's, which are still on the server
    qint64 updatedTime = 0; ///< Unix milliseconds

    template <class Fields> void fields(Fields& field)
    {
        UserProfileData::fields(field);
        field(required("id"), chatId);
        field("last_sender", lastSender);
        field("last_message", lastMessage);
        field("new_messages_count", newMessagesCount);
        field("updated", updatedTime);
    }
};

/**
 * The player's private conversations, each named by its partner's id. None of this needs an open dialog.
 *
 * The server's list tells what is new. That is fetched, and the device keeps the history.
 * A push is mainly a reason to ask for the list. It may come late or never.
 */
class Conversations : public Component {
    Q_OBJECT

public:
    explicit Conversations(Game& game);

    /** Asks for the list as it is now. Until it comes, the old one holds. */
    const Routine& getChatConversations();
    bool isAsking() const { return m_asking; }
    bool hasList() const { return m_hasList; }
    void forget(); ///< somebody logs in

    /** Those with news or a history, the newest first. */
    std::vector<ChatProfileData> listed() const;
    int unreadConversations() const;
    int getChatIdWith(int partnerId) const; ///< -1: none
    int newMessagesOf(int partnerId) const;
    std::vector<ChatMessage> history(int partnerId);

    int reading = -1; ///< the partner whose conversation the player is looking at
    std::set<int> answering; ///< the partners to whom a message is on its way

    /**
     * Brings the partner's new messages into the history. They count as read if the player is still looking at it by then.
     * False when no answer came.
     */
    Outcome<bool> fetch(int partnerId);
    Routine chatMessageRecieved(int chatId, ChatMessage message); ///< by push
    /** By the player, once the server has taken it. It gives the id of a conversation that has begun with it, else 0. */
    void add(int partnerId, int begunId, const ChatMessage& said);
    /** Only from this device: the conversation comes back with its next message. */
    void deleteConversation(int partnerId);

signals:
    void changed();
    void added(int partnerId, const ChatMessage& message); ///< to the end of a history

private:
    Routine askForList(Routine before);
    void takeIn(const std::vector<ChatProfileData>& list);
    Routine bringNews(int partnerId, Promise<bool> answered);
    void takeNews(ChatProfileData& chat, const std::vector<ServerObjectMap>& newestFirst);
    bool keep(SqliteHelper& store, const ChatMessage& message);
    void markRead(ChatProfileData& chat);
    void tell();

    std::map<int, ChatProfileData> m_chats; ///< by partner; also those that aren't listed
    Routine m_list; ///< which is on its way
    bool m_isQueued = false; ///< it waits for the one before
    bool m_asking = false;
    bool m_hasList = false; ///< the last one that was asked for has come
};
