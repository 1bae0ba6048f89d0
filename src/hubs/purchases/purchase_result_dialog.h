/*
 * A dialog that shows a payment's success or failure, opened by a static call that leaves its
 * place among other dialogs to the caller.
 */
#pragma once

#include "kit/dialog_manager.h"

/** Tells whether a payment went through. */
class PurchaseResultDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool success MEMBER success NOTIFY filled)

public:
    PurchaseResultDialog()
        : BaseDialog("Purchases/PurchaseResultView")
    {
    }

    static void show(Game& game, bool success, DialogShowOption option)
    {
        game.the<DialogManager>().spawn<PurchaseResultDialog>(
            option, [success](PurchaseResultDialog& dialog) { dialog.success = success; });
    }

    /* Stays false unless `show` fills it in. */
    bool success = false;

signals:
    void filled();
};
