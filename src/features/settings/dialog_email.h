#pragma once

#include "kit/base_dialog.h"

/**
 * Where players connect their account with an e-mail address, or log in to the account of another one.
 *
 * It checks what is typed, and one line tells how things stand. Whatever the server does, the player can try again; only
 * after too many wrong codes is it over for this time.
 */
class DialogEmail : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Step step READ step NOTIFY changed)
    Q_PROPERTY(QString status READ status NOTIFY changed) ///< a key
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY changed)
    Q_PROPERTY(bool locked READ isLocked NOTIFY changed) ///< too many wrong codes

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
    const QString& status() const { return m_status; }
    bool isWaiting() const { return m_waiting; }
    bool isLocked() const { return m_locked; }

    Q_INVOKABLE void onClickedRegister() { goTo(Address); }
    Q_INVOKABLE void onClickCheckEmail(const QString& email, const QString& repeated);
    Q_INVOKABLE void onClickedVerificationCode(const QString& code);

    Q_INVOKABLE void onClickLogin() { goTo(LoginAddress); }
    Q_INVOKABLE void onClickCheckLoginEmail(const QString& email);
    Q_INVOKABLE void onClickCheckLoginCode(const QString& code);

    /** One step back: for a new code, another address or another choice. */
    Q_INVOKABLE void onClickBack();

signals:
    void changed();

protected:
    void start() override;

private:
    Routine sendCode();
    Routine verifyEmail(int code);
    Routine checkLoginEmail();
    Routine checkLoginCode(int code);

    void goTo(Step step, const QString& status = {});
    void tell(const QString& status);
    void tellShortly(const QString& status);
    void waitForAnswer(const QString& status = {});

    Step m_step = Choice;
    QString m_email;
    QString m_status;
    bool m_waiting = false;
    bool m_locked = false;
    int m_codeMismatchCounter = 0;
    Routine m_pending; ///< waits for the server's answer, or to take a status away again
};
