#pragma once

#include "kit/base_dialog.h"

/** The older way to link a phone number. Only it can remove one, or go straight to the account that a number belongs to. */
class PhoneNumebrManager : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Panel panel MEMBER m_panel NOTIFY changed)
    Q_PROPERTY(bool isLogin MEMBER m_isLogin NOTIFY changed)
    Q_PROPERTY(QString error MEMBER m_error NOTIFY changed) ///< a key
    Q_PROPERTY(QString phoneNumber MEMBER m_phoneNumber NOTIFY changed) ///< the one that is being verified

public:
    enum Panel { GetPhone, EnterCode, PhoneRegistered, VerifyDelete };
    Q_ENUM(Panel)

    PhoneNumebrManager();

    Q_INVOKABLE void show(Panel panel, bool isLogin = false);
    Q_INVOKABLE void inputChanged() { tell({}); }
    Q_INVOKABLE void getPhoneClicked(const QString& typed);
    Q_INVOKABLE void enterCodeClicked(const QString& typed);
    Q_INVOKABLE void deleteNumber() { removePhoneNumber(); }

signals:
    void changed();

protected:
    void start() override;

private:
    Routine sendRegisterPhoneNumber();
    Routine sendPhoneVerificationCode(int code);
    Routine removePhoneNumber();
    void tell(const QString& error);

    Panel m_panel = GetPhone;
    bool m_isLogin = false;
    QString m_error;
    QString m_phoneNumber;
};
