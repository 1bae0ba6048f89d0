#pragma once

#include "kit/base_dialog.h"

/** Takes a new name, if it has the form of one, and leaves the rest to the server. */
class ChangeNameDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT

public:
    ChangeNameDialog();

    /** The key of what is wrong with a name; empty when it may be sent. */
    static QString flawOf(const QString& name);

    Q_INVOKABLE void onClickSetName(const QString& typed);
};
