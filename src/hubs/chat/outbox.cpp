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

std::vector<Outbox::Word> Outbox::waiting(int partnerId)
{
    std::erase_if(m_words, [](const Word& word) { return !word.end.open(); });
    std::vector<Word> words = m_words;
    std::erase_if(words, [&](const Word& word) { return word.partnerId != partnerId; });
    return words;
}

Outbox::Word Outbox::send(int partnerId, const ChatMessage& message)
{
    const std::vector<Word> earlier = waiting(partnerId);
    Promise<RequestEnd> end;
    const Word word { partnerId, message, end.outcome() };
    m_words.push_back(word);
    deliver(word, earlier.empty() ? std::nullopt : std::optional(earlier.back().end), std::move(end));
    return word;
}

Routine Outbox::deliver(Word word, std::optional<Outcome<RequestEnd>> before, Promise<RequestEnd> end)
{
    if (before && !co_await *before) co_return end.complete({ RequestEnd::How::Refused });

    // After the player's word, the server's list no longer counts the partner's news. So they are fetched first …
    auto& conversations = the<Conversations>();
    co_await ended(conversations.getChatConversations());
    if (!co_await conversations.fetch(word.partnerId)) co_return end.complete(lose(word.partnerId));
    conversations.getChatConversations(); // … and this list still tells of those that have just come

    word.message.time = the<NetworkTime>().now(); // it may have waited
    auto keys = ServerObjectMap().put("rec_id", word.partnerId).put("chat_data", word.message.wrapToServerObject());
    const int chatId = conversations.getChatIdWith(word.partnerId);
    if (chatId != -1) keys.put("chat_id", chatId);
    conversations.answering.insert(word.partnerId);
    const auto answer = co_await ask(game(), sendMessageCommand, keys);
    conversations.answering.erase(word.partnerId);
    if (answer.lost() && !answer.restarts) co_return end.complete(lose(word.partnerId));

    if (answer && chatId == -1) co_await ended(conversations.getChatConversations()); // the conversation has just begun
    if (answer) conversations.add(word.partnerId, answer->get<qint32>("chat_id"), word.message);
    end.complete(answer);
}

/** Says that there was no answer, unless an open chat or the game's new start does. */
RequestEnd Outbox::lose(int partnerId)
{
    const bool restarts = the<RealtimeServerManager>().isClosed();
    if (!restarts && the<Conversations>().reading != partnerId) the<Toast>().show("no_answer");
    return { .restarts = restarts };
}
