#pragma once

#include "chat_message.h"
#include "data/user_profile_data.h"
#include "engine/component.h"
#include "link/command.h"

#include <map>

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
 * The server counts what is new, and its list is believed, except where the player has the last word: then it counts none
 * of the partner's. The device keeps the history. Whatever may have changed the count, the list is asked for again.
 *
 * Pushes come late or never, so one is only a reason to ask. What it told of is fetched with all that is new.
 * Messages have no id: one that comes both ways is known by its sender, its text and its millisecond.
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

    /**
     * Brings the partner's new messages into the history, and tells the server that they are read if the player is still
     * looking at it by then. False when no answer came.
     */
    Outcome<bool> fetch(int partnerId);
    /**
     * First come the partner's new messages: the server counts none from before the player's last word. While there is no
     * answer about them, nothing is sent. Those that no push has told of may come after it.
     *
     * One message goes after the other. What waits behind one that isn't taken isn't sent either, and is refused without an
     * error.
     *
     * Then it is stored at once, lest the game end before the server's reply, and joins the history with that, unless it is
     * refused. Where there was no reply, the next list tells whether the server has taken it.
     */
    Outcome<RequestEnd> send(const UserProfileData& partner, const ChatMessage& message);
    struct Underway {
        ChatMessage message;
        Outcome<RequestEnd> end;
    };
    std::vector<Underway> underway(int partnerId) const; ///< what the server hasn't taken yet, in its order
    Routine chatMessageRecieved(ChatMessage message); ///< by push
    /** Only from this device: the conversation comes back with its next message. */
    void deleteConversation(int partnerId);

signals:
    void changed();
    void added(int partnerId, const ChatMessage& message); ///< to the end of a history

private:
    using SaidBefore = std::optional<Outcome<RequestEnd>>;

    Routine askForList();
    void takeIn(const std::vector<ChatProfileData>& list);
    QString displayMessage(const ChatProfileData& chat) const;
    void takeInWhatWasLeft();
    bool hasGoneOn(int partnerId, const ChatMessage& said) const;
    Routine bringNews(int partnerId, Promise<bool> answered);
    RequestEnd lose(int partnerId);
    Routine deliver(UserProfileData partner, ChatMessage message, SaidBefore before, Promise<RequestEnd> end);
    void note(ChatProfileData& chat, const ChatMessage& message);
    bool keep(SqliteHelper& store, const ChatProfileData& chat, const ChatMessage& message);
    void markRead(ChatProfileData& chat);
    void tell();
    void storeUnread();

    std::multimap<int, Underway> m_underway; ///< by partner
    std::map<int, ChatProfileData> m_chats; ///< by partner; also those that aren't listed
    /**
     * What has come in this run, by conversation, second and text: the milliseconds, which a stored row doesn't know, and
     * whether it could be stored.
     */
    std::map<std::tuple<int, qint64, QString>, std::map<int, bool>> m_arrived;
    /** What was pushed and is still to be fetched, by sender. By then the server may have taken it for read. */
    std::multimap<int, ChatMessage> m_heard;
    Routine m_list;
    bool m_asking = false;
    bool m_isOutdated = false;
    bool m_hasList = false;
};
