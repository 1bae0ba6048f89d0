#include "conversations.h"

#include "data/localization.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "link/command.h"
#include "social_badge.h"
#include "sqlite_helper.h"

#include <ranges>

namespace {

struct ConversationList {
    std::vector<ChatProfileData> list;

    template <class Fields> void fields(Fields& field) { field("list", goodOnes(list)); }
};

struct NewMessages {
    std::vector<ServerObjectMap> messages; ///< the newest first

    template <class Fields> void fields(Fields& field) { field(required("messages"), messages); }
};

}

static const Command<ConversationList> listCommand {
    { .handler = "SocialData",
        .name = "GetChatConversations",
        .errorPrefix = "get_chat_conversations_error:",
        .expected = { "not_found" },
        .sendsUserId = true },
};
static const Command<NewMessages> newMessagesCommand {
    { .handler = "SocialData", .name = "GetNewChatMessages", .test = ErrorTest::NoTest, .sendsUserId = true },
};
static const Command<> setReadCommand {
    { .handler = "SocialData", .name = "SetReadConversation", .sendsUserId = true, .repeats = true, .answered = false },
};

Conversations::Conversations(Game& game)
    : Component(game)
{
}

// ---- the list

const Routine& Conversations::getChatConversations()
{
    if (!m_isQueued) m_list = askForList(m_list);
    return m_list;
}

/** After the one that is on its way: that may be older than what the asker knows. */
Routine Conversations::askForList(Routine before)
{
    m_isQueued = true;
    co_await ended(before);
    m_isQueued = false;

    qInfo("get chat");
    m_asking = true;
    emit changed();
    const auto answer = co_await ask(game(), listCommand);
    if (answer) qInfo("chat conversations recieved!");
    m_hasList = !answer.lost() && !answer.restarts;
    if (m_hasList) takeIn(answer->list);
    m_asking = m_isQueued;
    tell();
}

void Conversations::takeIn(const std::vector<ChatProfileData>& list)
{
    std::map<int, ChatProfileData> chats;
    for (ChatProfileData chat : list) {
        // The server counts what the last sender has said. After the player's message, the partner's is still to be fetched
        if (the<UserData>().isMe(chat.lastSender)) chat.newMessagesCount = newMessagesOf(chat.id);
        chat.newMessagesCount = std::clamp(chat.newMessagesCount, 0, 1'000'000);
        chat.updatedTime = boundedUnixTime(chat.updatedTime);
        if (chat.lastMessage == "sticker" || chat.lastMessage == "join_clan_request_message") // the server knows no language
            chat.lastMessage = the<LocalizationManager>().getValue(chat.lastMessage);
        chats[chat.id] = chat;
    }
    m_chats = std::move(chats);
}

void Conversations::forget()
{
    m_list.stop();
    m_chats.clear();
    m_isQueued = m_asking = m_hasList = false;
    tell();
}

void Conversations::tell()
{
    the<SocialBadge>().setConversations(unreadConversations());
    emit changed();
}

int Conversations::unreadConversations() const
{
    return int(std::ranges::count_if(m_chats, [](const auto& chat) { return chat.second.newMessagesCount > 0; }));
}

std::vector<ChatProfileData> Conversations::listed() const
{
    SqliteHelper store(game());
    std::vector<ChatProfileData> list;
    for (const auto& [partner, chat] : m_chats)
        if (chat.newMessagesCount > 0 || store.isConversationExists(chat.chatId)) list.push_back(chat);
    std::ranges::stable_sort(list, std::greater(), &ChatProfileData::updatedTime);
    return list;
}

int Conversations::getChatIdWith(int partnerId) const
{
    return m_chats.contains(partnerId) ? m_chats.at(partnerId).chatId : -1;
}

int Conversations::newMessagesOf(int partnerId) const
{
    return m_chats.contains(partnerId) ? m_chats.at(partnerId).newMessagesCount : 0;
}

// ---- the history

std::vector<ChatMessage> Conversations::history(int partnerId)
{
    return SqliteHelper(game()).getChatMessages(getChatIdWith(partnerId));
}

void Conversations::add(int partnerId, int begunId, const ChatMessage& said)
{
    const int chatId = std::max(begunId, getChatIdWith(partnerId)); // the list may not have come
    if (chatId > 0) SqliteHelper(game()).insertChat(chatId, said);
    if (const auto chat = m_chats.find(partnerId); chat != m_chats.end()) {
        chat->second.lastSender = said.userId;
        chat->second.lastMessage = said.getDisplayMessage(game());
        chat->second.updatedTime = said.time.toMSecsSinceEpoch();
    }
    emit added(partnerId, said);
    tell();
}

/** Stores what the partner has said, unless it has come before. False when it can't be stored. */
bool Conversations::keep(SqliteHelper& store, const ChatMessage& message)
{
    const int chatId = getChatIdWith(message.userId);
    if (store.has(chatId, message)) return true;
    if (!store.insertChat(chatId, message)) return false;
    emit added(message.userId, message);
    return true;
}

void Conversations::deleteConversation(int partnerId)
{
    if (!m_chats.contains(partnerId)) return;
    SqliteHelper(game()).deleteConversation(getChatIdWith(partnerId));
    m_chats[partnerId].newMessagesCount = 0;
    tell();
}

// ---- the partner's news

Outcome<bool> Conversations::fetch(int partnerId)
{
    Promise<bool> answered;
    const Outcome<bool> outcome = answered.outcome();
    bringNews(partnerId, std::move(answered));
    return outcome;
}

Routine Conversations::bringNews(int partnerId, Promise<bool> answered)
{
    while (const int count = newMessagesOf(partnerId)) {
        const auto keys = ServerObjectMap().put("chat_id", getChatIdWith(partnerId)).put("count", count);
        const auto asked = ask(game(), newMessagesCommand, keys);
        const Routine list = getChatConversations();
        const auto news = co_await asked;
        if (news.lost() && news.reply.isEmpty()) co_return answered.complete(false); // an unreadable answer is one
        co_await ended(list);
        // The server gave the newest so many. Whatever the partner had written since pushed an older one out of those
        if (newMessagesOf(partnerId) > count) continue;
        if (news && m_chats.contains(partnerId)) takeNews(m_chats[partnerId], news->messages);
        break;
    }
    answered.complete(m_hasList);
}

/** Stores the partner's messages. They all stay new on the server when one of them can't be stored. */
void Conversations::takeNews(ChatProfileData& chat, const std::vector<ServerObjectMap>& newestFirst)
{
    SqliteHelper store(game());
    store.begin();
    bool areKept = true;
    for (const ServerObjectMap& data : newestFirst | std::views::reverse) {
        const auto message = ChatMessage::createFrom(data);
        if (areKept && message && message->userId == chat.id) areKept = keep(store, *message);
    }
    if (!store.commit() || !areKept) return;
    if (reading == chat.id) markRead(chat);
    tell();
}

void Conversations::markRead(ChatProfileData& chat)
{
    chat.newMessagesCount = 0;
    // A server may have one count for both players. After the player's own message, that one would count as read
    const bool hasLastWord = chat.lastSender == chat.id && !answering.contains(chat.id);
    if (hasLastWord) ask(game(), setReadCommand, ServerObjectMap().put("chat_id", chat.chatId));
}

/**
 * Stores the message once nothing of the partner's is new any more. Mostly it has been fetched by then. But the server may
 * have taken it for read too early, and then it never hands it out.
 */
Routine Conversations::chatMessageRecieved(int chatId, ChatMessage message)
{
    co_await ended(getChatConversations());
    co_await until([this, partner = message.userId] { return newMessagesOf(partner) == 0; });
    SqliteHelper store(game());
    if (getChatIdWith(message.userId) == chatId) keep(store, message); // else it is for another account of this device
}
