#include "chat_room.h"

#include "data/localization.h"
#include "data/typed_line.h"
#include "kit/dialog_message.h"
#include "kit/open_link.h"
#include "kit/route_manager.h"
#include "kit/toast.h"
#include "minute_timer.h"
#include "stickers/attachment.h"
#include "stickers/stickers_manager_dialog.h"

#include <QPointer>

static constexpr int longestMessage = 300; // the server takes no longer ones

void ChatRoom::start()
{
    connect(&the<MinuteTimer>(), &MinuteTimer::minuteChange, this, [this] { m_lines->revise(); });
}

void ChatRoom::setDraft(const QString& draft)
{
    m_givenBack = 0;
    if (draft != std::exchange(m_draft, draft)) emit draftChanged();
}

void ChatRoom::setFrozen(bool frozen)
{
    if (frozen != std::exchange(m_frozen, frozen)) emit frozenChanged();
}

void ChatRoom::giveBack(const QString& words)
{
    if (words.isEmpty()) return;
    const QString before = m_draft.left(m_givenBack), typed = m_draft.mid(m_givenBack);
    const QString all = before + (before.isEmpty() ? "" : " ") + words;
    setDraft(all + (typed.isEmpty() || !before.isEmpty() ? "" : " ") + typed);
    m_givenBack = all.size();
}

void ChatRoom::sendDraft()
{
    if (m_frozen) return;
    const QString text = typedLine(m_draft);
    if (text.isEmpty()) return setDraft({});
    qsizetype end = text.size();
    if (end > longestMessage) end = text.lastIndexOf(' ', longestMessage);
    if (end < 0) end = longestMessage - text.at(longestMessage - 1).isHighSurrogate();
    send({ .text = text.left(end) });
    if (m_draft.isEmpty()) setDraft(text.mid(end).trimmed()); // words that came back may fill several
}

void ChatRoom::sendPicked(const ChatContent& content)
{
    if (m_frozen)
        the<Toast>().show("wait"); // the chat is still on its way
    else
        send(content);
}

void ChatRoom::onClickShowStickers()
{
    const auto picked = [room = QPointer(this)](int pack, int index) {
        if (room) room->sendPicked({ .kind = ChatContent::Kind::sticker, .pack = pack, .number = index });
    };
    opened(StickersManagerDialog::show(game(), picked, stickerSource));
}

void ChatRoom::onClickShowAttachment()
{
    opened(Attachment::show(game(), [room = QPointer(this)](int id) {
        if (room) room->sendPicked({ .kind = ChatContent::Kind::master, .number = id });
    }));
}

void ChatRoom::opened(BaseDialog* picker)
{
    if (!picker) return;
    connect(picker, &BaseDialog::closed, this, [this] { setPicker(nullptr); });
    connect(this, &QObject::destroyed, picker, &BaseDialog::close, Qt::QueuedConnection); // unless the game ends, too
    setPicker(picker);
}

void ChatRoom::setPicker(BaseDialog* picker)
{
    m_picker = picker;
    emit pickerChanged();
}

void ChatRoom::closePicker()
{
    if (m_picker) m_picker->close();
}

void ChatRoom::showProfile(int userId)
{
    if (userId > 0) the<RouteManager>().open("Profile/" + QString::number(userId));
}

void openTerms(Game& game, Agreements::Terms terms)
{
    const char* key = terms == Agreements::Terms::club ? "club_agreement_url" : "private_message_agreement_url";
    openLink(game, game.the<LocalizationManager>().getValue(key));
}

static Routine askForConsent(Component& owner, Agreements::Terms terms, Promise<bool> agreed)
{
    Game& game = owner.game();
    auto& agreements = game.the<Agreements>();
    if (!agreements.isTermsAgreed(terms)) {
        const bool isClub = terms == Agreements::Terms::club;
        auto* box = DialogMessage::show(game,
            { .message = isClub ? "club_agreement_title" : "chat_agreement_title",
                .buttons = { "show_terms", "agree" },
                .title = isClub ? "club_terms" : "chat_terms",
                .staysOpenOn = 0,
                .closeButton = true }); // who refuses goes on playing, without the chat
        QObject::connect(box, &DialogMessage::finished, box, [&game, terms](int pressed) {
            if (pressed == 0) openTerms(game, terms);
        });
        if (co_await box->answer() == 1) agreements.setTermsAgreed(terms);
    }
    agreed.complete(agreements.isTermsAgreed(terms));
}

Outcome<bool> agreesTo(Game& game, Agreements::Terms terms)
{
    Promise<bool> agreed;
    const Outcome<bool> outcome = agreed.outcome();
    askForConsent(game.the<DialogManager>(), terms, std::move(agreed));
    return outcome;
}
