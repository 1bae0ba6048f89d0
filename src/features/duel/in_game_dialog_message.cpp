#include "in_game_dialog_message.h"

#include "data/localization.h"
#include "engine/after.h"
#include "kit/audio_manager.h"
#include "link/analytics.h"
#include "match/match.h"
#include "realtime_user_game.h"
#include "stickers/stickers_manager_dialog.h"

static constexpr double messageClearTime = 2.5; // seconds
static constexpr double stickerClearTime = 5;

InGameDialogMessage::InGameDialogMessage(Game& game)
    : Component(game)
{
    using Handler = RealtimeGameRequestHandler;
    connect(&the<Handler>(), &Handler::newMessageReceive, this, &InGameDialogMessage::onRecievedMessage);
    connect(&the<Handler>(), &Handler::newStickerMessageReceive, this,
        [this](int pack, int index) { say(m_theirs, { { "pack", pack }, { "index", index } }); });
}

void InGameDialogMessage::reset()
{
    m_open = false;
    m_selectedGroupId = 1;
    m_mine.content = m_theirs.content = {};
    emit changed();
    emit bubblesChanged();
}

QStringList InGameDialogMessage::numberedKeys(const QString& countKey, int usualCount, const QString& prefix) const
{
    bool isNumber = false;
    const int count = the<LocalizationManager>().getValue(countKey).toInt(&isNumber);
    QStringList keys;
    for (int number = 1; number <= (isNumber ? count : usualCount); ++number)
        keys << prefix + QString::number(number);
    return keys;
}

QStringList InGameDialogMessage::tabs() const
{
    return numberedKeys("msg_groups_count", 1, "msg_group_");
}

QStringList InGameDialogMessage::messages() const
{
    const QString prefix = QString("msg_group_%1_").arg(m_tab + 1);
    return numberedKeys(prefix + "count", 10, prefix);
}

void InGameDialogMessage::show()
{
    m_open = true;
    m_tab = 0;
    the<AudioManager>().play("SwishIn");
    emit changed();
}

void InGameDialogMessage::hide()
{
    if (std::exchange(m_open, false)) the<AudioManager>().play("SwishOut");
    emit changed();
}

void InGameDialogMessage::onClickMessage(int index)
{
    if (!m_open) return;
    m_selectedGroupId = m_tab + 1;
    say(m_mine, { { "text", messages().at(index) } });
    the<Analytics>().desingEvent("HotDuel:Buttons:inGame:Message:Text");
    the<RealtimeGameRequestHandler>().sendMessage(index + 1, m_selectedGroupId);
    hide();
}

void InGameDialogMessage::onRecievedMessage(int messageId, int groupId)
{
    const QString key = QString("msg_group_%1_%2").arg(groupId ? groupId : m_selectedGroupId).arg(messageId);
    if (the<LocalizationManager>().tryGetValue(key)) say(m_theirs, { { "text", key } });
}

void InGameDialogMessage::onClickShowStickers()
{
    StickersManagerDialog::show(game(), [this](int pack, int index) { sendSticker(pack, index); }, ResourceSource::Shop);
    hide();
}

void InGameDialogMessage::sendSticker(int pack, int index)
{
    say(m_mine, { { "pack", pack }, { "index", index } });
    the<Analytics>().desingEvent("HotDuel:Buttons:inGame:Message:Stickers");
    the<RealtimeGameRequestHandler>().sendStickerMessage(pack, index);
    if (auto* picker = the<DialogManager>().opened<StickersManagerDialog>()) picker->close();
}

void InGameDialogMessage::say(Bubble& bubble, QVariantMap content)
{
    if (!the<Match>().showing<RealtimeUserGame>()) return; // words from a duel that was left
    the<AudioManager>().play(&bubble == &m_mine ? "MessageSent" : "MessageNew");
    content["number"] = ++m_said;
    bubble.content = content;
    emit bubblesChanged();
    bubble.closing.stop();
    bubble.closing = after(*this, content.contains("text") ? messageClearTime : stickerClearTime, [this, &bubble] {
        bubble.content = {};
        emit bubblesChanged();
    });
}
