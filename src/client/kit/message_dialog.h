#pragma once

#include "studio_dialog_manager.h"

enum class ButtonColor { Blue, Red, Green };

struct MessageButtonData {
    QString text = "ok";
    ButtonColor color = ButtonColor::Blue;
    std::function<void()> buttonAction {};
    bool closeAfterAction = true;
    int width = 210; ///< its share of the row, against the other buttons
};

/** Texts are keys. */
struct MessageDialogData {
    QString messageText;
    std::vector<MessageButtonData> buttons = { {} };
    bool closeButtonEnabled = false;
    QString titleText {};
};

/** The message box among the dialogs of the `StudioDialogManager`: each button brings its colour and its action. */
class MessageDialog : public StudioDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap content READ content CONSTANT)

public:
    MessageDialog();

    static Outcome<bool> show(Game& game, const MessageDialogData& data, StudioShowOption option = {});

    QVariantMap content() const;
    Q_INVOKABLE void press(int button);

    MessageDialogData data;
};
