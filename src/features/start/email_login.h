#pragma once

#include "engine/component.h"

/**
 * For a player whose device has an account that the game doesn't know the password of: proves by e-mail that an account is
 * theirs, or gives the device's account up. Either starts the game again. It works in the sign-up zone and shows nothing.
 */
class EmailLogin : public Component {
    Q_OBJECT

public:
    explicit EmailLogin(Game& game);

    void checkEmail(const QString& email);
    void checkCode(const QString& email, int code);
    void suspendDevice();

signals:
    /** Each with the server's error, empty for a yes: a code is on its way … */
    void emailChecked(const QString& error);
    /** … it was the right one, and the game is about to start again with the account … */
    void codeChecked(const QString& error);
    /** … or without any. */
    void deviceSuspended(const QString& error);
};
