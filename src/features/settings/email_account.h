#pragma once

#include "engine/component.h"

/**
 * The e-mail address of the player's account: connects one, or brings the account of another one to this device.
 *
 * Either way the player proves with a code that the address is theirs. It shows nothing.
 */
class EmailAccount : public Component {
    Q_OBJECT

public:
    explicit EmailAccount(Game& game);

    void sendEmailVerificationCode(const QString& email);
    void verifyEmail(int code);

    void checkLoginEmail(const QString& email);
    void checkLoginCode(const QString& email, int code);

signals:
    // Each with the server's error, empty for a yes
    void codeSent(const QString& error);
    void emailVerified(const QString& error);
    void loginEmailChecked(const QString& error);
    /** After a yes the game is about to start again with the other account. */
    void loginCodeChecked(const QString& error);
};
