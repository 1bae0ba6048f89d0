#pragma once

#include "link/email_login_dialog.h"

/** Where players connect their account with an e-mail address, or log in to the account of another one. */
class DialogEmail : public EmailLoginDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DialogEmail::Step step READ step NOTIFY changed)

public:
    enum Step {
        Choice, ///< connect an address, or log in with one
        Address, ///< to connect; it is typed twice
        Code,
        Connected,
        LoginAddress,
        LoginCode,
    };
    Q_ENUM(Step)

    DialogEmail();

    Step step() const { return m_step; }

    Q_INVOKABLE void onClickedRegister() { goTo(Address); }
    Q_INVOKABLE void onClickCheckEmail(const QString& email, const QString& repeated);
    Q_INVOKABLE void onClickedVerificationCode(const QString& code);

    Q_INVOKABLE void onClickLogin() { goTo(LoginAddress); }

    /** One step back: for a new code, another address or another choice. */
    Q_INVOKABLE void onClickBack();

protected:
    void start() override;

private:
    Routine sendCode(QString email);
    Routine verifyEmail(int code);

    Outcome<Answer<>> requestCode(const QString& email) override;
    Outcome<Answer<>> logIn(const QString& email, int code) override;
    void enterCode() override { m_step = LoginCode; }

    void goTo(Step step, const QString& status = {});
    void tellShortly(const QString& status);

    Step m_step = Choice;
};
