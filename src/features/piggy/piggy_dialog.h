#pragma once

#include "kit/base_dialog.h"

/** Shows the piggy bank, sells it, and lets the player give up one whose time is over. */
class PiggyDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int price READ price CONSTANT) ///< in money; -1 when the shop doesn't sell it

public:
    PiggyDialog();

    int price() const;

    Q_INVOKABLE void onClickedBuy();
    Q_INVOKABLE void cancelPreviousPiggy() { release(); }

protected:
    void start() override;

private:
    Routine release();
};
