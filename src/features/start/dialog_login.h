#pragma once

#include "kit/base_dialog.h"

/**
 * Asks a player whose device belongs to an account already who they are: they prove it by e-mail, or begin anew.
 *
 * It checks what is typed and tells in one line how things stand. Only a new start leads out of it, so it can't be closed.
 */
class DialogLogin : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString status MEMBER m_status NOTIFY changed) ///< a key
    Q_PROPERTY(bool enteringCode MEMBER m_enteringCode NOTIFY changed) ///< the second step: a code is in the mail
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY changed)
    Q_PROPERTY(bool locked READ isLocked NOTIFY changed) ///< too many wrong codes

public:
    DialogLogin();

    const QString& status() const { return m_status; }
    bool isEnteringCode() const { return m_enteringCode; }
    bool isWaiting() const { return m_waiting; }
    bool isLocked() const { return m_locked; }

    Q_INVOKABLE void onClickCheckEmail(const QString& email);
    Q_INVOKABLE void onClickCheckCode(const QString& code);
    /** To the first step, for a new code or another address. */
    Q_INVOKABLE void onClickBack();
    Q_INVOKABLE void onClickCreateNewUser();

signals:
    void changed();

private:
    Routine checkEmail();
    Routine checkCode(int code);
    Routine suspendDevice();
    void tell(const QString& status);
    void waitForAnswer();

    QString m_email;
    QString m_status;
    bool m_enteringCode = false;
    bool m_waiting = false;
    bool m_locked = false;
    int m_codeMismatchCounter = 0;
    Routine m_asking;
};
