#pragma once

#include "link/command.h"

/**
 * The e-mail address of the player's account: connects one, or brings the account of another one to this device.
 *
 * Either way the player proves with a code that the address is theirs. It shows nothing, and what the server accepts
 * counts whether or not anybody still waits for it.
 */
class EmailAccount {
public:
    explicit EmailAccount(Game& game)
        : m_game(game)
    {
    }

    Outcome<Answer<>> sendEmailVerificationCode(const QString& email);
    /** After a yes the address that the last code went to is the player's. */
    Outcome<Answer<>> verifyEmail(int code);

    Outcome<Answer<>> checkLoginEmail(const QString& email);
    /** After a yes that names an account the game starts again with it. */
    Outcome<Answer<>> checkLoginCode(const QString& email, int code);

private:
    Game& m_game;
};
