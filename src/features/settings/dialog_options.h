#pragma once

#include "kit/base_dialog.h"

#include <QVariantList>

/** The settings: sound, what others may do, language, e-mail address, phone, help, and the way out of the account. */
class DialogOptions : public BaseDialog {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString language READ language CONSTANT) ///< what it calls itself
    Q_PROPERTY(QString version READ version CONSTANT)

public:
    DialogOptions();

    QString language() const;
    QString version() const;

    Q_INVOKABLE void onClickAudio();
    Q_INVOKABLE void onClickChatStatus();
    Q_INVOKABLE void onClickChallengeStatus();
    Q_INVOKABLE void onClickChangeLanguage();
    Q_INVOKABLE void onClickEmail();
    Q_INVOKABLE void onClickInviteFriends();
    /** Asks first: the device forgets the player, and the game ends. */
    Q_INVOKABLE void logOut();

private:
    Routine endAccount();
};
