#include "outbox.h"

#include "conversations.h"
#include "data/network_time.h"
#include "kit/toast.h"
#include "link/realtime_server_manager.h"

static const Command<> sendMessageCommand {
    { .handler = "SocialData", .name = "SendMessage", .otherwise = Unexpected::Tell, .sendsUserId = true, .repeats = true },
};

Outbox::Outbox(Game& game)
    : Component(game)
{
}

std::vector<Outbox::Entry> Outbox::waiting(int partnerId)
{
    std::erase_if(m_entries, [](const Entry& entry) { return !entry.end.open(); });
    std::vector<Entry> entries = m_entries;
    std::erase_if(entries, [&](const Entry& entry) { return entry.partnerId != partnerId; });
    return entries;
}

Outbox::Entry Outbox::send(int partnerId, const ChatMessage& message)
{
    const std::vector<Entry> earlier = waiting(partnerId);
    Promise<RequestEnd> end;
    const Entry entry { partnerId, message, end.outcome() };
    m_entries.push_back(entry);
    deliver(entry, earlier.empty() ? std::nullopt : std::optional(earlier.back().end), std::move(end));
    return entry;
}

Routine Outbox::deliver(Entry entry, std::optional<Outcome<RequestEnd>> before, Promise<RequestEnd> end)
{
    if (before && !co_await *before) co_return end.complete({ RequestEnd::How::Refused });

    // After the player's own message, the server's list no longer counts the partner's news. So they are fetched first …
    auto& conversations = the<Conversations>();
    co_await ended(conversations.getChatConversations());
    if (!co_await conversations.fetch(entry.partnerId)) co_return end.complete(lose(entry.partnerId));
    conversations.getChatConversations(); // … and this list still tells of those that have just come

    entry.message.time = the<NetworkTime>().now(); // it may have waited
    auto keys = ServerObjectMap().put("rec_id", entry.partnerId).put("chat_data", entry.message.wrapToServerObject());
    const int chatId = conversations.getChatIdWith(entry.partnerId);
    if (chatId != -1) keys.put("chat_id", chatId);
    conversations.answering.insert(entry.partnerId);
    const auto answer = co_await ask(game(), sendMessageCommand, keys);
    conversations.answering.erase(entry.partnerId);
    if (answer.lost() && !answer.restarts) co_return end.complete(lose(entry.partnerId));

    if (answer && chatId == -1) co_await ended(conversations.getChatConversations()); // the conversation has just begun
    if (answer) conversations.add(entry.partnerId, answer->get<qint32>("chat_id"), entry.message);
    end.complete(answer);
}

/** Says that there was no answer, unless an open chat or the game's new start does. */
RequestEnd Outbox::lose(int partnerId)
{
    const bool restarts = the<RealtimeServerManager>().isClosed();
    if (!restarts && the<Conversations>().reading != partnerId) the<Toast>().show("no_answer");
    return { .restarts = restarts };
}
