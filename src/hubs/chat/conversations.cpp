#include "conversations.h"

#include "data/localization.h"
#include "data/network_time.h"
#include "data/unix_time.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/toast.h"
#include "link/realtime_server_manager.h"
#include "social_badge.h"
#include "sqlite_helper.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <ranges>

/** What the player says to somebody is stored under this id until the server has taken it. It also leads back. */
static constexpr int underwayTo(int partnerId)
{
    return -1 - partnerId;
}

/**
 * What is unread, by player and partner: after the player's own last word no server tells it. As the history, it outlives a
 * logout.
 */
static const QString unreadKey = Preferences::keep("unread_messages");

static QJsonObject storedUnread(Game& game)
{
    return QJsonDocument::fromJson(game.the<Preferences>().get<QString>(unreadKey).toUtf8()).object();
}

namespace {

struct ConversationList {
    std::vector<ChatProfileData> list;

    template <class Fields> void fields(Fields& field) { field("list", goodOnes(list)); }
};

struct NewMessages {
    std::vector<ServerObjectMap> messages; ///< the newest first

    template <class Fields> void fields(Fields& field) { field(required("messages"), messages); }
};

struct MessageTaken {
    int chatId = -1; ///< of a conversation that has begun with it

    template <class Fields> void fields(Fields& field) { field("chat_id", chatId); }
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
static const Command<MessageTaken> sendMessageCommand {
    { .handler = "SocialData", .name = "SendMessage", .otherwise = Unexpected::Tell, .sendsUserId = true, .repeats = true },
};

Conversations::Conversations(Game& game)
    : Component(game)
{
}

// ---- the list

const Routine& Conversations::getChatConversations()
{
    m_isOutdated = m_asking; // one that is on its way may be older than what the asker knows
    if (!m_asking) m_list = askForList();
    return m_list;
}

Routine Conversations::askForList()
{
    qInfo("get chat");
    m_asking = true;
    emit changed();
    bool hasCome = false;
    do {
        const auto answer = co_await ask(game(), listCommand);
        if (answer) qInfo("chat conversations recieved!");
        const bool isHere = !answer.lost() && !answer.restarts;
        if (isHere) takeIn(answer->list);
        hasCome |= isHere;
    } while (std::exchange(m_isOutdated, false));
    if (hasCome && !m_hasList) takeInWhatWasLeft();
    m_hasList |= hasCome;
    m_asking = false;
    tell();
}

/** Also of a list that another follows: what it counts, that one may no longer tell. */
void Conversations::takeIn(const std::vector<ChatProfileData>& list)
{
    m_chats.clear();
    const QJsonValue unread = storedUnread(game())[QString::number(the<UserData>().userID())];
    for (ChatProfileData chat : list) {
        // The server counts what the last sender has said. A word to the whole clan leaves the partner's unread
        if (the<UserData>().isMe(chat.lastSender)) chat.newMessagesCount = unread[QString::number(chat.id)].toInt();
        chat.newMessagesCount = std::clamp(chat.newMessagesCount, 0, 1'000'000);
        chat.updatedTime = boundedUnixTime(chat.updatedTime);
        chat.lastMessage = displayMessage(chat);
        m_chats[chat.id] = chat;
    }
    storeUnread();
}

/** The server knows no language, and names what isn't text. Whether somebody has typed that word, the history tells. */
QString Conversations::displayMessage(const ChatProfileData& chat) const
{
    if (chat.lastMessage != "sticker" && chat.lastMessage != "join_clan_request_message") return chat.lastMessage;
    const auto history = SqliteHelper(game()).getChatMessages(chat.chatId);
    const bool isTyped = chat.newMessagesCount == 0 && !history.empty() && history.back().message == chat.lastMessage;
    return isTyped ? chat.lastMessage : the<LocalizationManager>().getValue(chat.lastMessage);
}

/**
 * By a game that ended before the server's reply. What the conversation ends with, the server has, and what was said before.
 * When the partner has written since, nobody knows: most such words never left the device, and none was shown as said.
 */
void Conversations::takeInWhatWasLeft()
{
    SqliteHelper store(game());
    for (const int left : store.negativeChatIds()) {
        const int partner = underwayTo(left);
        QDateTime taken;
        for (const ChatMessage& said : store.getChatMessages(left))
            if (hasGoneOn(partner, said) && m_chats[partner].lastSender == said.userId
                && m_chats[partner].lastMessage == said.getDisplayMessage(game()))
                taken = said.time;
        store.settle(left, the<UserData>().userID(), getChatIdWith(partner), taken);
    }
}

void Conversations::forget()
{
    m_list.stop();
    m_chats.clear();
    m_heard.clear();
    m_asking = m_hasList = false;
    tell();
}

void Conversations::tell()
{
    storeUnread();
    the<SocialBadge>().setConversations(unreadConversations());
    emit changed();
}

void Conversations::storeUnread()
{
    if (m_chats.empty()) return;
    const QString me = QString::number(the<UserData>().userID());
    QJsonObject stored = storedUnread(game());
    QJsonObject unread = stored[me].toObject(); // also of those whom the last list has left out
    for (const auto& [partner, chat] : m_chats)
        unread[QString::number(partner)] = chat.newMessagesCount;
    stored[me] = unread;
    the<Preferences>().set(unreadKey, QString::fromUtf8(QJsonDocument(stored).toJson(QJsonDocument::Compact)));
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

/** Whether it ends with something later than this word, or with the word itself: that may be dated a little earlier. */
bool Conversations::hasGoneOn(int partnerId, const ChatMessage& said) const
{
    constexpr qint64 datedBefore = 2000; // milliseconds
    const auto found = m_chats.find(partnerId);
    if (found == m_chats.end()) return false;
    const ChatProfileData& chat = found->second;
    const qint64 later = chat.updatedTime - said.time.toMSecsSinceEpoch();
    const bool isAlike = chat.lastSender == said.userId && chat.lastMessage == said.getDisplayMessage(game());
    return later > (isAlike ? -datedBefore : 0);
}

std::vector<ChatMessage> Conversations::history(int partnerId)
{
    return SqliteHelper(game()).getChatMessages(getChatIdWith(partnerId));
}

void Conversations::deleteConversation(int partnerId)
{
    SqliteHelper store(game());
    store.deleteConversation(underwayTo(partnerId));
    m_heard.erase(partnerId);
    if (!m_chats.contains(partnerId)) return;
    store.deleteConversation(getChatIdWith(partnerId));
    m_chats[partnerId].newMessagesCount = 0;
    tell();
}

void Conversations::note(ChatProfileData& chat, const ChatMessage& message)
{
    chat.lastSender = message.userId;
    chat.lastMessage = message.getDisplayMessage(game());
    chat.updatedTime = message.time.toMSecsSinceEpoch();
}

// ---- what the partner says

/** False when it couldn't be stored: then it must stay new on the server. */
bool Conversations::keep(SqliteHelper& store, const ChatProfileData& chat, const ChatMessage& message)
{
    std::map<int, bool>& alike = m_arrived[{ chat.chatId, message.time.toSecsSinceEpoch(), message.message }];
    const auto storedBefore = std::ranges::count(alike | std::views::values, true);
    const auto [arrived, isNew] = alike.emplace(message.time.time().msec(), false);
    bool& isStored = arrived->second;
    if (isStored) return true;
    const bool isOfEarlierRun = store.countAlike(chat.chatId, message) > storedBefore;
    isStored = isOfEarlierRun || store.insertChat(chat.chatId, message);
    if (isNew && !isOfEarlierRun) emit added(chat.id, message);
    return isStored;
}

void Conversations::markRead(ChatProfileData& chat)
{
    chat.newMessagesCount = 0;
    m_isOutdated = m_asking;
    ask(game(), setReadCommand, ServerObjectMap().put("chat_id", chat.chatId));
}

Routine Conversations::chatMessageRecieved(ChatMessage message)
{
    co_await ended(getChatConversations());
    const auto chat = m_chats.find(message.userId);
    if (chat == m_chats.end()) co_return;
    if (chat->second.newMessagesCount > 0) {
        m_heard.emplace(message.userId, message);
    } else { // the server takes it for read, and never hands it out again
        SqliteHelper store(game());
        keep(store, chat->second, message);
    }
}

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
        const auto answer = co_await asked;
        if (answer.lost() && answer.reply.isEmpty()) co_return answered.complete(false);
        co_await ended(list);
        const auto chat = m_chats.find(partnerId);
        if (!answer || chat == m_chats.end()) break;
        // The server gave the newest so many. Whatever the partner had written since pushed an older one out of those
        if (chat->second.newMessagesCount > count) continue;

        std::vector<ChatMessage> messages;
        for (const ServerObjectMap& data : answer->messages)
            if (const auto message = ChatMessage::createFrom(data); message && message->userId == partnerId)
                messages.push_back(*message);
        std::ranges::reverse(messages);
        while (auto heard = m_heard.extract(partnerId))
            messages.push_back(heard.mapped());
        std::ranges::stable_sort(messages, {}, &ChatMessage::time);

        SqliteHelper store(game());
        bool areStored = true;
        for (const ChatMessage& message : messages)
            areStored &= keep(store, chat->second, message);
        if (!messages.empty() && chat->second.lastSender == partnerId)
            chat->second.lastMessage = messages.back().getDisplayMessage(game()); // the list may have mistaken a typed word
        if (areStored && reading == partnerId) markRead(chat->second);
        tell();
        break;
    }
    answered.complete(true);
}

// ---- what the player says

Outcome<RequestEnd> Conversations::send(const UserProfileData& partner, const ChatMessage& message)
{
    Promise<RequestEnd> end;
    const Outcome<RequestEnd> outcome = end.outcome();
    const std::vector<Underway> earlier = underway(partner.id);
    std::erase_if(m_underway, [](const auto& said) { return !said.second.end.open(); });
    m_underway.emplace(partner.id, Underway { message, outcome });
    deliver(partner, message, earlier.empty() ? SaidBefore() : earlier.back().end, std::move(end));
    return outcome;
}

std::vector<Conversations::Underway> Conversations::underway(int partnerId) const
{
    std::vector<Underway> open;
    const auto [first, last] = m_underway.equal_range(partnerId);
    for (const auto& said : std::ranges::subrange(first, last) | std::views::values)
        if (said.end.open()) open.push_back(said);
    return open;
}

/** There is no answer. An open chat says so itself. */
RequestEnd Conversations::lose(int partnerId)
{
    const bool restarts = the<RealtimeServerManager>().isClosed();
    if (!restarts && reading != partnerId) the<Toast>().show("no_answer");
    return { .restarts = restarts };
}

Routine Conversations::deliver(UserProfileData partner, ChatMessage message, SaidBefore before, Promise<RequestEnd> end)
{
    if (before) {
        const RequestEnd earlier = co_await *before;
        if (!earlier) co_return end.complete({ RequestEnd::How::Refused });
    }
    if (!m_hasList) co_await ended(getChatConversations());
    if (!m_hasList || !co_await fetch(partner.id)) co_return end.complete(lose(partner.id));

    message.time = the<NetworkTime>().now(); // it may have waited
    auto keys = ServerObjectMap().put("rec_id", partner.id).put("chat_data", message.wrapToServerObject());
    const int chatId = getChatIdWith(partner.id);
    if (chatId != -1) keys.put("chat_id", chatId);
    const int row = SqliteHelper(game()).insertChat(underwayTo(partner.id), message);

    getChatConversations(); // for the last time, the server counts what no push has told of
    const auto answer = co_await ask(game(), sendMessageCommand, keys);
    RequestEnd how = answer;
    if (answer && answer->chatId != -1) {
        m_chats.try_emplace(partner.id, ChatProfileData { partner, answer->chatId });
        getChatConversations();
    } else if (answer && !m_chats.contains(partner.id)) {
        co_await ended(getChatConversations()); // the partner has begun it
    } else if (answer.lost() && !answer.restarts) {
        co_await ended(getChatConversations()); // the server answers in order, so this tells what became of the message
        const bool isTaken = !the<RealtimeServerManager>().isClosed() && hasGoneOn(partner.id, message);
        how = isTaken ? RequestEnd { RequestEnd::How::Accepted } : lose(partner.id);
    }
    if (!how && !how.restarts) SqliteHelper(game()).deleteChat(row);
    if (how && m_chats.contains(partner.id)) {
        note(m_chats[partner.id], message);
        SqliteHelper(game()).moveToEnd(row, getChatIdWith(partner.id)); // as it is shown
    }
    if (how) emit added(partner.id, message);
    tell();
    end.complete(how);
}
