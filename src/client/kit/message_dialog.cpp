#include "message_dialog.h"

MessageDialog::MessageDialog()
    : StudioDialog("Kit/StudioMessageBox")
{
}

Outcome<bool> MessageDialog::show(Game& game, const MessageDialogData& data, StudioShowOption option)
{
    return game.the<StudioDialogManager>().showDialog<MessageDialog>(
        option, [data](MessageDialog& box) { box.data = data; });
}

QVariantMap MessageDialog::content() const
{
    QVariantList buttons;
    for (const MessageButtonData& button : data.buttons)
        buttons << QVariantMap { { "text", button.text }, { "color", int(button.color) }, { "width", button.width } };
    return { { "message", data.messageText }, { "title", data.titleText }, { "closeButton", data.closeButtonEnabled },
        { "buttons", buttons } };
}

void MessageDialog::press(int button)
{
    const MessageButtonData pressed = data.buttons.at(size_t(button));
    if (pressed.buttonAction) pressed.buttonAction();
    if (pressed.closeAfterAction) close();
}
