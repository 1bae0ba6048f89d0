#pragma once

#include "dialog_manager.h"

/** What a message box says. Texts are keys, or ready texts where no table has them; words from outside are a quote. */
struct MessageContent {
    QString message = {};
    QStringList buttons = { "ok" };
    QString title = {};
    QString picture = {};
    int staysOpenOn = -1; ///< the button that doesn't close it, as one that shows the terms to agree to
    bool closeButton = false; ///< it can be left unanswered, then also with the back key
    int destructive = -1; ///< the button that gives something up for good: it alone is red
    bool bestFit = false; ///< a long message gets smaller letters instead of a higher box
    QString quote = {}; ///< in place of the message: shown as it is, even if it reads like a key
    QVariant typed = {}; ///< with a text, be it empty, the box has a line for the player to change it
};

/**
 * The common message box: a message, perhaps a title, a picture and a line to type in, and one to three buttons.
 *
 *     auto* box = DialogMessage::show(game, { .message = "leave_game", .buttons = { "no", "yes" }, .destructive = 1 });
 *     connect(box, &DialogMessage::finished, this, [this](int pressed) { if (pressed == 1) leave(); });
 *
 * or in a routine, with a function that makes the box: `if (co_await askToLeave()->answer() == 1) leave();`
 */
class DialogMessage : public BaseDialog, public MessageContent {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString message MEMBER message NOTIFY filled)
    Q_PROPERTY(QString title MEMBER title NOTIFY filled)
    Q_PROPERTY(QString picture MEMBER picture NOTIFY filled)
    Q_PROPERTY(QStringList buttons MEMBER buttons NOTIFY filled)
    Q_PROPERTY(int staysOpenOn MEMBER staysOpenOn NOTIFY filled)
    Q_PROPERTY(bool closeButton MEMBER closeButton NOTIFY filled)
    Q_PROPERTY(int destructive MEMBER destructive NOTIFY filled)
    Q_PROPERTY(bool bestFit MEMBER bestFit NOTIFY filled)
    Q_PROPERTY(QString quote MEMBER quote NOTIFY filled)
    Q_PROPERTY(QVariant typed MEMBER typed NOTIFY typedChanged)

public:
    DialogMessage();

    static DialogMessage* show(Game& game, const MessageContent& content);
    /** For what is shown locked: a banner, a clan, the battle pass. For all else see level_needed.h. */
    static DialogMessage* showLowLevelDialog(Game& game, int requiredLevel);

    Q_INVOKABLE void press(int button);
    /** The pressed button's index, or -1 when the box closed otherwise. */
    Outcome<int> answer() const { return m_answer.outcome(); }

signals:
    void filled();
    void typedChanged();
    void finished(int pressed);

private:
    int m_pressed = -1;
    Promise<int> m_answer;
};
