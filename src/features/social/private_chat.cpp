#include "private_chat.h"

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
    for (const Outbox::Entry& entry : the<Outbox>().waiting(m_partner.id)) // since the last visit
        showWaiting(entry);
    catchUp();
    if (!m_loading) conversations.getChatConversations();
}

void PrivateChat::leave()
{
    auto& conversations = the<Conversations>();
    conversations.disconnect(this);
    conversations.reading = -1;
}

void PrivateChat::setLoading(bool loading)
{
    m_loading = loading;
    setFrozen(m_opening);
    emit loadingChanged();
}

Routine PrivateChat::catchUp()
{
    auto& conversations = the<Conversations>();
    setLoading(true);
    if (!conversations.hasList()) co_await ended(conversations.getChatConversations());
    showHistory();
    co_await conversations.fetch(m_partner.id);
    m_missed = conversations.newMessagesOf(m_partner.id);
    if (!isUpToDate() && lines()->pending() == 0 && conversations.reading == m_partner.id) the<Toast>().show("no_answer");
    m_opening = false;
    setLoading(false);
}

/** Shows what is stored, and after it what waits for the server. Once is enough, unless the conversation has just begun. */
void PrivateChat::showHistory()
{
    const int chatId = the<Conversations>().getChatIdWith(m_partner.id);
    if (chatId == std::exchange(m_chatId, chatId)) return;
    std::vector<ChatLine> history;
    for (const ChatMessage& message : the<Conversations>().history(m_partner.id))
        history.push_back(message.line(game()));
    const auto& shown = lines()->all();
    history.insert(history.end(), shown.end() - lines()->pending(), shown.end());
    lines()->assign(history);
}

bool PrivateChat::isUpToDate() const
{
    return m_missed == 0 && the<Conversations>().hasList();
}

void PrivateChat::show(int partnerId, const ChatMessage& message)
{
    if (partnerId != m_partner.id) return;
    const bool isOwn = message.userId != partnerId;
    const ChatLine said = message.line(game());
    bool isShown = false;
    lines()->revise([&](ChatLine& line) {
        if (!isOwn || isShown || line.mark != ChatLine::Mark::pending || line.content != said.content) return;
        line = said;
        isShown = true;
    });
    if (!isShown) lines()->add(said);
    if (!m_opening) the<AudioManager>().play(isOwn ? "MessageSent" : "MessageRecieve");
}

void PrivateChat::send(const ChatContent& content)
{
    if (the<SocialConnections>().getSocialConnStatus(m_partner.id) == SocialConnStatus::blocked) {
        DialogMessage::show(game(), { .message = "user_is_blocked", .title = "attention" });
        return;
    }
    if (content.kind == ChatContent::Kind::text) setDraft({});
    if (!isUpToDate()) catchUp();
    showWaiting(the<Outbox>().send(m_partner.id, ChatMessage::of(game(), content)));
}

Routine PrivateChat::showWaiting(Outbox::Entry entry)
{
    ChatLine line = entry.message.line(game());
    line.mark = ChatLine::Mark::pending;
    line.id = ++m_lastSaid;
    lines()->add(line);
    const RequestEnd end = co_await entry.end;
    for (int id = line.id; !end && id <= m_lastSaid; ++id) // what was said after it isn't sent either
        if (const auto unsent = lines()->takeBack(id)) giveBack(unsent->content.text);
    if (end.lost() && !end.restarts) DialogMessage::show(game(), { .message = "no_answer", .title = "sorry" });
    if (end.error == "invalidMessage") DialogMessage::show(game(), { .message = "no_smilies", .title = "sorry" });
    if (end.error == "disabled") DialogMessage::show(game(), { .message = "other_chat_disabled", .title = "sorry" });
}
