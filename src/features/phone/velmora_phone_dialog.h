#pragma once

#include "kit/base_dialog.h"

#include <QDateTime>
#include <QVariantMap>

/**
 * Where the player links a phone number to the studio account, and then tells name and national id.
 *
 * A number that is another account's leads to the question whether to play with that one.
 */
class VelmoraPhoneDialog : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Page page MEMBER m_page NOTIFY changed)
    Q_PROPERTY(QVariantMap identity READ identity NOTIFY changed) ///< "phone", "fullName", "nationalId"; empty where unknown
    Q_PROPERTY(bool loginSuccess MEMBER m_loginSuccess NOTIFY changed) ///< the number has just been verified
    Q_PROPERTY(QString phone MEMBER m_phone NOTIFY changed) ///< the number that the code went to
    Q_PROPERTY(qint64 resendIn MEMBER m_resendIn NOTIFY changed) ///< seconds, rounded up; 0: a new code can be asked for

public:
    enum Page { PhonePage, EnterCode, AccountExists, EditInfo };
    Q_ENUM(Page)

    VelmoraPhoneDialog();

    QVariantMap identity() const;

    Q_INVOKABLE void onLogin(const QString& typed);
    Q_INVOKABLE void onResend() { addPhone(m_phone); }
    Q_INVOKABLE void onConfirmCode(const QString& typed);
    Q_INVOKABLE void onConfirmSwitch() { switchAccount(); }
    Q_INVOKABLE void onEditInfo() { goTo(EditInfo); }
    Q_INVOKABLE void onConfirmInfo(const QString& fullName, const QString& typedId);
    Q_INVOKABLE void onGoBack();

signals:
    void changed();

private:
    Routine addPhone(QString phone);
    Routine waitToResend(QDateTime end);
    void stopWaiting();
    Routine verify(int code);
    Routine switchAccount();
    Routine keepInfo(QString fullName, QString nationalId);
    void goTo(Page page, bool loginSuccess = false);
    void tell(const QString& error);

    Page m_page = PhonePage;
    bool m_loginSuccess = false;
    QString m_phone;
    qint64 m_resendIn = 0;
    Routine m_waiting;
};
