#pragma once

#include "base_dialog.h"

/**
 * A dialog of the `StudioDialogManager`. Its view is made like any other's, and `showTime` and `closeTime` tell how long
 * that moves. `openChanged` and `closed` say that it begins to come or to go; the signals here, that it has.
 */
class StudioDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a base")

public:
    using BaseDialog::BaseDialog;

    /** While it is locked, neither its close button nor the back key closes it. Code still can. */
    void lockInput(bool locked) { m_inputLocked = locked; }
    bool closesOnBack() const { return keyBinded && !m_inputLocked; }

    void close() override;
    void dismiss() override;

signals:
    void shown();
    void gone();

private:
    bool m_inputLocked = false;
};
