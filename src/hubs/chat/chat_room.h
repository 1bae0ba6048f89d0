#pragma once

#include "chat_lines.h"
#include "data/agreements.h"
#include "data/analytics_types.h"
#include "kit/base_dialog.h"

/**
 * What is the same in every chat: the bubbles, what the player is typing, and the pickers. `ChatPanel { room: … }` shows it.
 *
 * A chat derives from it, fills the `lines` and says how to `send`. It clears the draft once it has taken the text.
 */
class ChatRoom : public Component {
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(ChatLines* lines READ lines CONSTANT)
    Q_PROPERTY(QString draft READ draft WRITE setDraft NOTIFY draftChanged)
    Q_PROPERTY(bool frozen READ isFrozen NOTIFY frozenChanged)
    Q_PROPERTY(bool picking READ isPicking NOTIFY pickerChanged) ///< a picker covers what is below

public:
    using Component::Component;

    ChatLines* lines() const { return m_lines; }
    const QString& draft() const { return m_draft; }
    void setDraft(const QString& draft);
    bool isFrozen() const { return m_frozen; } ///< nothing can be sent for now
    bool isPicking() const { return m_picker; }

    Q_INVOKABLE void sendDraft();
    Q_INVOKABLE void onClickShowStickers();
    Q_INVOKABLE void onClickShowAttachment();
    Q_INVOKABLE void showProfile(int userId);

signals:
    void draftChanged();
    void frozenChanged();
    void pickerChanged();

protected:
    void start() override;
    virtual void send(const ChatContent& content) = 0;
    void setFrozen(bool frozen);
    /** Words that weren't taken, the first ones first. They stand before what has been typed since. */
    void giveBack(const QString& words);
    void closePicker(); ///< it stays open for the next sticker or master, else until the room goes

    ResourceSource stickerSource = ResourceSource::Shop; ///< tells analytics where a pack was bought

private:
    void sendPicked(const ChatContent& content);
    void opened(BaseDialog* picker);
    void setPicker(BaseDialog* picker);

    ChatLines* const m_lines = new ChatLines(*this);
    QString m_draft;
    qsizetype m_givenBack = 0; ///< so much of the draft has come back
    bool m_frozen = false;
    BaseDialog* m_picker = nullptr;
};

/** Whether the player has agreed to the terms of the private chats or of the club. One who hasn't yet is asked. */
Outcome<bool> agreesTo(Game& game, Agreements::Terms terms);
void openTerms(Game& game, Agreements::Terms terms);
