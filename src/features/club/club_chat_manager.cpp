#include "club_chat_manager.h"

#include "club_chat_state.h"
#include "club_door.h"
#include "data/localization.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/random.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"

void ClubChatManager::start()
{
    ChatRoom::start();
    auto& club = the<ClubChatState>();
    std::vector<ChatLine> said { { { ChatContent::Kind::notice, the<LocalizationManager>().getValue("club_created") } } };
    for (const ChatMessage& message : club.flushMessages())
        said.push_back(lineOf(message));
    lines()->limit = std::max(1, the<ServerVariables>().getValue("club_recent_messages_limit", 20));
    lines()->assign(said);
    showMembers();

    connect(&club, &ClubChatState::messageReceived, this, &ClubChatManager::messageReceived);
    connect(&club, &ClubChatState::messageFailed, this, &ClubChatManager::takeBack);
    connect(&club, &ClubChatState::membersChanged, this, &ClubChatManager::showMembers);
    connect(&club, &ClubChatState::joinedChanged, this, [this, &club] {
        if (!club.isJoined()) club.disconnect(this);
    });
}

ChatLine ClubChatManager::lineOf(const ChatMessage& message) const
{
    ChatLine line = message.line(game());
    if (!the<UserData>().isMe(message.userId))
        line.sender = PlayerCard::of(game(), the<ClubChatState>().user(message.userId));
    return line;
}

void ClubChatManager::showMembers()
{
    const auto& club = the<ClubChatState>();
    listMembers(game(), m_members, club.currentClubMembers());
    lines()->revise([&](ChatLine& line) {
        if (line.sender) line.sender = PlayerCard::of(game(), club.user(line.senderId));
    });
}

void ClubChatManager::messageReceived(const ChatMessage& message)
{
    if (!the<UserData>().isMe(message.userId) || !m_pendingMessages.remove(message.messageHash))
        return lines()->add(lineOf(message));
    lines()->revise([&](ChatLine& line) {
        if (line.id == message.messageHash && line.mark == ChatLine::Mark::pending) line.mark = ChatLine::Mark::delivered;
    });
}

void ClubChatManager::send(const ChatContent& content)
{
    auto& club = the<ClubChatState>();
    if (!club.isJoined()) return;
    if (!club.passesLimit()) {
        DialogMessage::show(game(), { .message = "too_many_messages", .title = "attention" });
        return;
    }
    ChatMessage message = ChatMessage::of(game(), content);
    message.messageHash = int(the<Random>().bounded(qint64(INT_MIN), qint64(INT_MAX)));
    m_pendingMessages << message.messageHash;
    ChatLine line = lineOf(message);
    line.mark = ChatLine::Mark::pending;
    lines()->add(line);
    the<AudioManager>().play("MessageSent");
    if (content.kind == ChatContent::Kind::text)
        setDraft({});
    else
        the<Analytics>().desingEvent("Club:Messages:" + nameOf(message.type));
    club.send(message);
}

void ClubChatManager::takeBack(int hash)
{
    m_pendingMessages.remove(hash);
    if (const auto line = lines()->takeBack(hash)) giveBack(line->content.text);
}

Routine ClubChatManager::askToReport(int senderId)
{
    const auto* question = DialogMessage::show(
        game(), { .message = "club_report_message", .buttons = { "yes", "no" }, .title = "club_report_title" });
    if (co_await question->answer() == 0) the<ClubChatState>().reportUserMessage(senderId);
}

Routine ClubChatManager::askToLeave()
{
    const auto* question
        = DialogMessage::show(game(), { .message = "sure", .buttons = { "yes", "no" }, .title = "attention" });
    if (co_await question->answer() == 0) the<ClubChatState>().leave();
}
