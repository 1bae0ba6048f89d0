#include "club_chat_state.h"

#include "chat/social_badge.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/clock.h"
#include "kit/dialog_message.h"
#include "link/realtime_server_manager.h"
#include "link/service.h"

#include <QMetaMethod>

static constexpr size_t keptMessages = 500; // more than a screen shows
static constexpr int maxReportCount = 5;

static const Command<> clubSendCommand {
    { .handler = "ClubHandler",
        .name = "CLUB_SendMessage",
        .test = ErrorTest::ErrorPresent,
        .errorPrefix = "club_send_message_error:",
        .otherwise = Unexpected::Tell,
        .repeats = true },
};
static const Command<> clubReportCommand {
    { .handler = "ClubHandler", .name = "CLUB_ReportMessage", .test = ErrorTest::NoTest },
    [](Game&, const ServerObjectMap&, const ServerObjectMap&) { qInfo("[Club:Response] ReportMessage"); },
};
static const Command<> clubLeaveCommand {
    { .handler = "ClubHandler", .name = "CLUB_Leave", .test = ErrorTest::NoTest },
    [](Game&, const ServerObjectMap&, const ServerObjectMap&) { qInfo("[Club:Response] Leave"); },
};

ClubChatState::ClubChatState(Game& game)
    : Component(game)
{
    using Push = const ServerObjectMap&;
    const auto on = [this](const QString& name, const Service::Reply& listener) {
        the<Service>().on(this, name, [this, name, listener](Push push) {
            if (m_joined) listener(push);
            qInfo().noquote() << "[Club:Response] " + name.section('_', 1);
        });
    };
    const auto onLooks = [this, on](const QString& name, void (*change)(UserProfileData&, Push)) {
        on(name, [this, change](Push push) {
            const auto user = m_users.find(push.get<qint32>("user_id"));
            if (user == m_users.end()) return;
            change(user->second, push);
            emit membersChanged();
        });
    };
    the<Service>().on(this, "CLUB_Message", [this](Push push) {
        if (m_joined) take(push.get<ServerObjectMap>("chat_data"));
    });
    on("CLUB_NewUserJoined", [this](Push push) {
        if (const auto user = read<UserProfileData>(push, "user"); user && !the<UserData>().isMe(user->id))
            userJoined(*user);
    });
    on("CLUB_UserLeft", [this](Push push) {
        const auto reason = fromName<ClubLeaveReason>(push.get<QString>("reason"));
        userLeft(push.get<qint32>("user_id"), reason.value_or(ClubLeaveReason::UserRequest));
    });
    onLooks("CLUB_User_Name_Changed", [](UserProfileData& user, Push push) { user.name = push.get<QString>("name"); });
    onLooks(
        "CLUB_User_Avatar_Changed", [](UserProfileData& user, Push push) { user.avatarJson = push.get<QString>("avatar"); });
    onLooks("CLUB_PremiumBattlePass_Changed", [](UserProfileData& user, Push) { user.hasPremiumBattlePass = true; });

    connect(&the<RealtimeServerManager>(), &RealtimeServerManager::closed, this, &ClubChatState::forget);
}

// ---- who is there

void ClubChatState::join(const ClubJoined& club)
{
    forget();
    for (const UserProfileData& member : club.clubUsers)
        userJoined(member);
    for (const ClubJoined::Recent& recent : club.recentMessages)
        m_users.try_emplace(recent.userData.id, recent.userData);
    for (const ClubJoined::Recent& recent : club.recentMessages)
        take(recent.chatData);
    m_joined = true;
    emit joinedChanged();
}

void ClubChatState::leave()
{
    ask(game(), clubLeaveCommand);
    forget();
}

void ClubChatState::forget()
{
    m_chatMessages.clear();
    m_earlyMessages.clear();
    m_users.clear();
    m_currentUsers.clear();
    if (!std::exchange(m_joined, false)) return;
    the<SocialBadge>().setClub(false);
    emit joinedChanged();
}

void ClubChatState::userJoined(const UserProfileData& user)
{
    if (std::ranges::count(m_currentUsers, user.id)) return qInfo("Duplicate user joined");
    m_currentUsers.push_back(user.id);
    m_users.try_emplace(user.id, user);
    emit membersChanged();
    for (const ChatMessage& message : std::exchange(m_earlyMessages, {}))
        add(message);
}

void ClubChatState::userLeft(int id, ClubLeaveReason reason)
{
    if (the<UserData>().isMe(id)) {
        if (reason == ClubLeaveReason::Kick) DialogMessage::show(game(), { .message = "club_kicked", .title = "attention" });
        return forget();
    }
    if (std::erase(m_currentUsers, id) == 0) qInfo("Unknown User");
    emit membersChanged();
}

std::vector<UserProfileData> ClubChatState::currentClubMembers() const
{
    std::vector<UserProfileData> members;
    for (const int id : m_currentUsers)
        members.push_back(user(id));
    return members;
}

// ---- what is said

void ClubChatState::take(const ServerObjectMap& chatData)
{
    const auto message = ChatMessage::createFrom(chatData);
    if (message && message->type != ChatMessage::MessageType::join_clan_request) add(*message);
}

void ClubChatState::add(const ChatMessage& message)
{
    if (!m_users.contains(message.userId)) {
        qWarning("Flush encountered unknown sender message");
        if (m_earlyMessages.size() < keptMessages) m_earlyMessages.push_back(message);
        return;
    }
    m_chatMessages.push_back(message);
    if (m_chatMessages.size() > keptMessages) m_chatMessages.pop_front();
    if (!isSignalConnected(QMetaMethod::fromSignal(&ClubChatState::messageReceived))) the<SocialBadge>().setClub(true);
    emit messageReceived(message);
}

const std::deque<ChatMessage>& ClubChatState::flushMessages()
{
    the<SocialBadge>().setClub(false);
    return m_chatMessages;
}

bool ClubChatState::passesLimit()
{
    const auto& variables = the<ServerVariables>();
    const qint64 now = clock().device().toSecsSinceEpoch();
    const qint64 since = now - variables.getValue("club_message_limiter_time", 20);
    std::erase_if(m_messageSentTimes, [=](qint64 sent) { return sent < since || sent > now; }); // the date may be set back
    if (std::ssize(m_messageSentTimes) >= variables.getValue("club_message_limiter_count", 5)) return false;
    m_messageSentTimes.push_back(now);
    return true;
}

Routine ClubChatState::send(ChatMessage message)
{
    const auto answer
        = co_await ask(game(), clubSendCommand, ServerObjectMap().put("chat_data", message.wrapToServerObject()));
    const bool isEchoed = std::ranges::count(m_chatMessages, message.messageHash, &ChatMessage::messageHash);
    if (answer || answer.restarts || isEchoed) co_return;
    emit messageFailed(message.messageHash);
    if (answer.error == "sticker_not_owned" || answer.error == "master_not_owned") {
        qWarning().noquote() << "Error CLUB_SendMessage: " + answer.error;
        the<Service>().reload();
    } else {
        const char* why = answer.error == "invalid_message" ? "no_smilies" : "unexpected_error_occured";
        DialogMessage::show(game(), { .message = answer.lost() ? "no_answer" : why, .title = "sorry" });
    }
}

void ClubChatState::reportUserMessage(int userId)
{
    if (m_reportedUsers.contains(userId) || m_reportedUsers.size() >= maxReportCount) return;
    m_reportedUsers << userId;
    ask(game(), clubReportCommand, ServerObjectMap().put("owner_id", userId));
}
