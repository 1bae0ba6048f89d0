#include "private_chat.h"

#include "chat/conversations.h"
#include "data/social_connections.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "kit/toast.h"

PrivateChat::PrivateChat(const UserProfileData& partner, QObject* parent)
    : ChatRoom(parent)
    , m_partner(partner)
{
    lines()->saysRecently = false;
}

void PrivateChat::start()
{
    ChatRoom::start();
    auto& conversations = the<Conversations>();
    conversations.reading = m_partner.id;
    connect(&conversations, &Conversations::added, this, &PrivateChat::show);
    connect(&conversations, &Conversations::changed, this, [this, &conversations] {
        if (!m_loading && conversations.newMessagesOf(m_partner.id) > m_missed) catchUp();
    });
    catchUp();
    if (!m_loading) conversations.getChatConversations();
}

void PrivateChat::leave()
{
    auto& conversations = the<Conversations>();
    conversations.disconnect(this);
    conversations.reading = -1;
}

void PrivateChat::setBusy(bool& reason, bool busy)
{
    reason = busy;
    setFrozen(m_opening || m_sending);
    emit loadingChanged();
}

Routine PrivateChat::catchUp()
{
    auto& conversations = the<Conversations>();
    setBusy(m_loading, true);
    if (!conversations.hasList()) co_await ended(conversations.getChatConversations());

    if (const int chatId = conversations.getChatIdWith(m_partner.id); chatId != std::exchange(m_chatId, chatId)) {
        std::vector<ChatLine> history;
        for (const ChatMessage& message : conversations.history(m_partner.id))
            history.push_back(message.line(game()));
        lines()->assign(history);
    }
    co_await conversations.fetch(m_partner.id);
    m_missed = conversations.newMessagesOf(m_partner.id);
    if (!isUpToDate() && !m_sending && conversations.reading == m_partner.id) the<Toast>().show("no_answer");
    m_opening = false;
    setBusy(m_loading, false);
}

bool PrivateChat::isUpToDate() const
{
    return m_missed == 0 && the<Conversations>().hasList();
}

void PrivateChat::show(int partnerId, const ChatMessage& message)
{
    if (partnerId != m_partner.id) return;
    lines()->add(message.line(game()));
    if (!m_opening) the<AudioManager>().play(message.userId == partnerId ? "MessageRecieve" : "MessageSent");
}

Routine PrivateChat::say(ChatContent content)
{
    if (the<SocialConnections>().getSocialConnStatus(m_partner.id) == SocialConnStatus::blocked) {
        DialogMessage::show(game(), { .message = "user_is_blocked", .title = "attention" });
        co_return;
    }
    setBusy(m_sending, true);
    if (!isUpToDate()) catchUp();
    const RequestEnd end = co_await the<Conversations>().send(m_partner, ChatMessage::of(game(), content));
    setBusy(m_sending, false);
    if (content.kind == ChatContent::Kind::text && !end.lost()) setDraft({});
    if (end.lost() && !end.restarts) DialogMessage::show(game(), { .message = "no_answer", .title = "error" });
    if (end.error == "invalidMessage") DialogMessage::show(game(), { .message = "no_smilies", .title = "sorry" });
    if (end.error == "disabled") DialogMessage::show(game(), { .message = "other_chat_disabled", .title = "sorry" });
}
