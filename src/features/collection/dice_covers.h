#pragma once

#include "kit/base_dialog.h"

inline constexpr int defaultCover = 1; ///< everybody has it, so the server's lists don't name it

/** Puts a cover on the player's dice, once the server agrees. It ends with the answer. */
Routine setDiceCover(Component& owner, int diceId);

/** The player's covers one at a time, on a die that can be spun. */
class DialogDiceSelection : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantList dices MEMBER dices NOTIFY filled)
    Q_PROPERTY(int counter MEMBER counter NOTIFY filled) ///< the one that shows first

public:
    DialogDiceSelection();

    Q_INVOKABLE void onClickSelect(int diceId);

    QVariantList dices;
    int counter = 0;

signals:
    void filled();
    void selected(int diceId);
};
