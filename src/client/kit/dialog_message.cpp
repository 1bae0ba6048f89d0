#include "dialog_message.h"

#include "data/icons.h"
#include "data/localization.h"

DialogMessage::DialogMessage()
    : BaseDialog("Kit/MessageBox")
{
    connect(this, &BaseDialog::closed, this, [this] {
        emit finished(m_pressed);
        m_answer.complete(m_pressed);
    });
}

DialogMessage* DialogMessage::show(Game& game, const MessageContent& content)
{
    return game.the<DialogManager>().spawn<DialogMessage>(DialogShowOption::OnTop, [&](DialogMessage& box) {
        static_cast<MessageContent&>(box) = content;
        box.keyBinded = content.staysOpenOn < 0 || content.closeButton; // who must agree can't just go back
    });
}

DialogMessage* DialogMessage::showLowLevelDialog(Game& game, int requiredLevel)
{
    const QString message = game.the<LocalizationManager>().of("required_level", { requiredLevel });
    return show(game, { .message = message, .title = "attention", .picture = getIcon("exp") });
}

void DialogMessage::press(int button)
{
    if (button == staysOpenOn) {
        emit finished(button);
        return;
    }
    m_pressed = button;
    close();
}
