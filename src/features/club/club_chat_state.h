#pragma once

#include "chat/chat_message.h"
#include "data/user_profile_data.h"
#include "engine/component.h"

/** What the server tells one who joins. */
struct ClubJoined {
    struct Recent {
        ServerObjectMap chatData;
        UserProfileData userData;

        template <class Fields> void fields(Fields& field)
        {
            field(required("chat_data"), chatData);
            field(required("user_data"), userData);
        }
    };
    std::vector<UserProfileData> clubUsers;
    std::vector<Recent> recentMessages;

    template <class Fields> void fields(Fields& field)
    {
        field(required("club_users"), goodOnes(clubUsers));
        field("recent_messages", goodOnes(recentMessages));
    }
};

/** The club as long as the player is in it, through menus and matches: who is there, and what was said. */
class ClubChatState : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool joined READ isJoined NOTIFY joinedChanged)

public:
    enum class ClubLeaveReason { UserRequest, Kick, Disconnect };

    explicit ClubChatState(Game& game);
    static ClubChatState* create(QQmlEngine* engine, QJSEngine*) { return singleFor<ClubChatState>(engine); }

    bool isJoined() const { return m_joined; }
    void join(const ClubJoined& club);
    void leave();

    /** What a screen has missed, the oldest first. It counts as read from now on. */
    const std::deque<ChatMessage>& flushMessages();
    std::vector<UserProfileData> currentClubMembers() const;
    const UserProfileData& user(int id) const { return m_users.at(id); } ///< a member, or the sender of a message

    /** Counts a message that the player is about to send. False: there were too many lately. */
    bool passesLimit();
    Routine send(ChatMessage message);
    /** In one run, each player only once and no more than five. */
    void reportUserMessage(int userId);

signals:
    void joinedChanged();
    void membersChanged(); ///< who they are, or how they look
    void messageReceived(const ChatMessage& message); ///< the echo of the player's own, too
    void messageFailed(int hash);

private:
    void forget();
    void take(const ServerObjectMap& chatData);
    void add(const ChatMessage& message);
    void userJoined(const UserProfileData& user);
    void userLeft(int id, ClubLeaveReason reason);

    bool m_joined = false;
    std::deque<ChatMessage> m_chatMessages;
    std::vector<ChatMessage> m_earlyMessages; ///< which have overtaken their senders' arrival
    std::map<int, UserProfileData> m_users; ///< also those who have left
    std::vector<int> m_currentUsers;
    std::deque<qint64> m_messageSentTimes; ///< Unix seconds
    QSet<int> m_reportedUsers;
};
