#pragma once

#include "command.h"
#include "kit/base_dialog.h"

/**
 * What all dialogs share in which players log in by e-mail: they get a code at their address, and type it in.
 *
 * It checks what is typed, and one line tells how things stand. Whatever the server does, the player can try again; only
 * after too many wrong codes is it over for this time.
 */
class EmailLoginDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a base")
    Q_PROPERTY(QString status MEMBER m_status NOTIFY changed) ///< a key
    Q_PROPERTY(bool waiting READ isWaiting NOTIFY changed)
    Q_PROPERTY(bool locked READ isLocked NOTIFY changed) ///< too many wrong codes

public:
    const QString& status() const { return m_status; }
    bool isWaiting() const { return m_waiting; }
    bool isLocked() const { return m_locked; }

    Q_INVOKABLE void onClickCheckLoginEmail(const QString& email);
    Q_INVOKABLE void onClickCheckLoginCode(const QString& code);

signals:
    void changed();

protected:
    /** What analytics hears. */
    struct Events {
        const char *codeRequested, *loggedIn, *wrongCode, *expiredCode;
    };
    EmailLoginDialog(const QString& view, const Events& events);

    virtual Outcome<Answer<>> requestCode(const QString& email) = 0;
    virtual Outcome<Answer<>> logIn(const QString& email, int code) = 0;
    virtual void enterCode() = 0; ///< a code is in the mail

    /** How things stand now; the player may act again. */
    void tell(const QString& status);
    void waitForAnswer();

    Routine m_pending; ///< waits for the server's answer, or to take a status away again

private:
    Routine checkEmail();
    Routine checkCode(int code);

    const Events m_events;
    QString m_email;
    QString m_status;
    bool m_waiting = false;
    bool m_locked = false;
    int m_codeMismatchCounter = 0;
};
