/*
 * Runs the clan chat between the server and the lines on the screen. The history has to come
 * first: until then the chat is frozen and pushed messages are passed over. After that a sent
 * message is shown at once under its negative uid, and its echo moves it to the server's id.
 * m_messageMap holds the entries behind the lines, so that echoes, edits and failures find theirs.
 * Another clan empties everything and starts again with the history.
 */
#include "clan_chat.h"

#include "clan_manager.h"
#include "clan_post.h"
#include "data/localization.h"
#include "data/server_clock.h"
#include "data/server_variables.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "engine/random.h"
#include "kit/audio_manager.h"
#include "kit/dialog_message.h"
#include "link/analytics.h"

namespace {

struct ClanChatHistory {
    std::vector<ClanChatMessage> messages;
    int onlineMemberCount = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("chat_history", goodOnes(messages));
        field("online_member_count", onlineMemberCount);
    }
};

}

static const Command<ClanChatHistory> clanHistoryCommand { clanQuestion("CLAN_ChatHistory") };
static const Command<> clanMessageCommand { clanOrder("CLAN_SendChatMessage", { "user_clan_muted" }, Wait::None) };
static const Command<> clanReportCommand { clanOrder("CLAN_ReportChat", { "chat_reported_previously" }) };

void ClanChat::start()
{
    ChatRoom::start();
    stickerSource = ResourceSource::Clan;
    // A setting of 0 or less still leaves room for one line.
    lines()->limit = std::max(1, the<ServerVariables>().getValue("clan_chat_history_count", 50));
    connect(&the<ClanManager>(), &ClanManager::clanChanged, this, &ClanChat::clearHistory);
    connect(&the<ClanManager>(), &ClanManager::pageShown, this, &ClanChat::needHistory);
    connect(&the<ClanManager>(), &ClanManager::pageShown, this, &ClanChat::countOnline);
    connect(&the<ClanManager>(), &ClanManager::clanDataUpdated, this, &ClanChat::countOnline);
    connect(&the<ClanPost>(), &ClanPost::received, this, [this](const ClanChatMessage& message) {
        if (m_chatHistoryReceived) clanChatMessageReceived(message); // else the history brings it
    });
    // The clan may be known already, and then no signal would start the first request.
    needHistory();
}

// ---- what comes

void ClanChat::clearHistory()
{
    // The answer for the previous clan must not land in the chat of the new one.
    m_asking.stop();
    m_chatHistoryReceived = false;
    m_messageMap.clear();
    lines()->assign({});
    needHistory();
}

void ClanChat::needHistory()
{
    // Safe to call repeatedly: it asks when there is a clan, its history is missing and no request
    // is running. A history that was refused is thus asked for again when the page is next shown.
    if (!m_chatHistoryReceived && !m_asking.running() && the<ClanManager>().clanData()) m_asking = getHistory();
}

Routine ClanChat::getHistory()
{
    m_waiting = true;
    setFrozen(true);
    emit changed();
    auto history = co_await ask(game(), clanHistoryCommand);
    tellClanLoss(game(), history);
    // A lost answer is tried again every 5 seconds. A refusal ends the loop, and so does a loss
    // after which the game restarts.
    while (history.lost() && !history.restarts) { // without it nobody can write
        co_await seconds(5);
        history = co_await ask(game(), clanHistoryCommand);
    }
    std::vector<ChatLine> said;
    // The line is made first, so an entry that can't be shown isn't recorded. A second entry with
    // the same id fails to emplace and is left out.
    for (const ClanChatMessage& message : history->messages)
        if (const auto line = message.line(game()); line && m_messageMap.emplace(message.id, message).second)
            said.push_back(*line);
    lines()->assign(said);
    // After a refusal this stays false, which keeps the chat frozen below and lets needHistory()
    // ask again.
    m_chatHistoryReceived = bool(history);
    m_onlineMemberCount = history->onlineMemberCount;
    m_waiting = false;
    setFrozen(!m_chatHistoryReceived);
    emit changed();
}

/** Only the history tells how many are here, and they come and go after it. */
Routine ClanChat::countOnline()
{
    // While the history is still to come, getHistory() brings the count itself.
    if (!m_chatHistoryReceived) co_return;
    const auto history = co_await ask(game(), clanHistoryCommand);
    if (!history) co_return;
    m_onlineMemberCount = history->onlineMemberCount;
    emit changed();
}

void ClanChat::clanChatMessageReceived(const ClanChatMessage& message)
{
    // Say the player sent uid -42 and the echo has id 900: 900 isn't in the map, so the key is
    // -42. A later edit of 900 finds the id there and uses it, whatever its uid.
    const int key = m_messageMap.contains(message.id) || message.uid >= 0 ? message.id : message.uid;
    auto known = m_messageMap.extract(key);
    // A known entry keeps its sender, type and time and takes just the id and content. An echo or
    // edit may come without a sender, and line() gives nothing without one.
    ClanChatMessage entry = known ? known.mapped() : message;
    entry.id = message.id;
    entry.content = message.content;
    const auto line = entry.line(game());
    if (!line) return;

    m_messageMap[entry.id] = entry;
    if (!known) return lines()->add(*line);
    // The shown line still has the old key as its id. The new one brings the server's id, and with
    // it the delivered mark.
    lines()->revise([&](ChatLine& shown) {
        if (shown.id == key) shown = *line;
    });
}

// ---- what goes

void ClanChat::send(const ChatContent& content)
{
    if (content.kind == ChatContent::Kind::sticker) {
        the<Analytics>().desingEvent("Clan:Messages:Sticker");
        // Pack 3 and number 12 become "3_12", the form that ClanChatMessage::line() reads back.
        sendChatMessage(ClanMessageType::sticker, QString("%1_%2").arg(content.pack).arg(content.number));
    } else if (content.kind == ChatContent::Kind::master) {
        the<Analytics>().desingEvent("Clan:Messages:Master");
        sendChatMessage(ClanMessageType::master, QString::number(content.number));
    } else {
        // The draft is emptied before the answer is known; sendChatMessage() gives the text back
        // if it fails.
        setDraft({});
        sendChatMessage(ClanMessageType::message, content.text);
    }
}

// Shows the message before the server has answered, and takes it back if the sending fails.
Routine ClanChat::sendChatMessage(ClanMessageType type, QString content)
{
    const ClanChatMessage message {
        .uid = the<Random>().bounded(-INT_MAX, 0),
        .messageType = type,
        .content = content,
        .created = the<ServerClock>().serverTimeStamp(),
        .sender = the<UserData>().profile(),
    };
    // It has to be in the map before the request goes out, or the echo would be added as a second
    // line.
    m_messageMap[message.uid] = message;
    lines()->add(message.line(game()).value());
    the<AudioManager>().play("MessageSent");
    closePicker();

    const auto end
        = co_await ask(game(), clanMessageCommand, ServerObjectMap().put("message", message.wrapToServerObject()));
    // An echo that came first has already moved the entry from uid to id, so erase() finds nothing
    // and the message stays, even if the answer itself was lost. The same holds when another clan
    // has emptied the map.
    if (end || end.restarts || !m_messageMap.erase(message.uid)) co_return;
    lines()->takeBack(message.uid);
    if (type == ClanMessageType::challenge) {
        // A challenge that never went out must not keep the player waiting for the next one.
        the<Preferences>().remove(challengeCoolDown().prefsKey);
        emit changed();
    }
    if (type == ClanMessageType::message) giveBack(content);
    DialogMessage::show(
        game(), { .message = end.lost() ? "no_answer" : "clan_user_muted", .title = end.lost() ? "sorry" : "error" });
}

Routine ClanChat::report(int id, int senderId)
{
    const auto keys = ServerObjectMap().put("chat_id", id).put("reported_user_id", senderId);
    const auto end = co_await ask(game(), clanReportCommand, keys);
    tellClanRefusal(game(), end, "error");
    if (end) DialogMessage::show(game(), { .message = "clan_chat_report_success" });
}

// ---- challenges

bool ClanChat::offersChallenge() const
{
    return the<ServerVariables>().getValue("clan_challenge_btn_active", 1) == 1;
}

ClanCoolDown ClanChat::challengeCoolDown() const
{
    // Made anew at each call; what lasts is the preference under its key. By default 120 seconds
    // must pass between challenges.
    return { game(), "clan_challenge_timer", the<ServerVariables>().getValue("clan_challenge_interval", 120) };
}

void ClanChat::sendChallengeMessage()
{
    const auto& texts = the<LocalizationManager>();
    if (!the<UserData>().challengeEnabled()) {
        DialogMessage::show(game(), { .message = "your_challenge_disabled", .title = "attention" });
    } else if (const qint64 remaining = challengeCoolDown().remaining(); remaining > 0) {
        // The time left is told before the frozen state is looked at; in a frozen chat with no
        // time left, nothing happens.
        DialogMessage::show(game(), { .message = texts.of("clan_challenge_remaining", { texts.secToString(remaining) }) });
    } else if (!isFrozen()) {
        the<Analytics>().desingEvent("Clan:Messages:Challenge");
        sendChatMessage(ClanMessageType::challenge, {});
        challengeCoolDown().begin();
        emit changed();
    }
}
