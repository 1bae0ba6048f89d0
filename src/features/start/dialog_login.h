#pragma once

#include "link/email_login_dialog.h"

/**
 * Asks a player whose device belongs to an account already who they are: they prove it by e-mail, or begin anew.
 *
 * Only a new start leads out of it, so it can't be closed.
 */
class DialogLogin : public EmailLoginDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool enteringCode MEMBER m_enteringCode NOTIFY changed) ///< the second step: a code is in the mail

public:
    DialogLogin();

    bool isEnteringCode() const { return m_enteringCode; }

    /** To the first step, for a new code or another address. */
    Q_INVOKABLE void onClickBack();
    Q_INVOKABLE void onClickCreateNewUser();

private:
    Outcome<Answer<>> requestCode(const QString& email) override;
    Outcome<Answer<>> logIn(const QString& email, int code) override;
    void enterCode() override { m_enteringCode = true; }
    Routine createNewUser();
    Routine suspendDevice();

    bool m_enteringCode = false;
};
