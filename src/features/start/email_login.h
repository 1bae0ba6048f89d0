#pragma once

#include "link/command.h"

/**
 * For a player whose device has an account that the game doesn't know the password of: proves by e-mail that an account is
 * theirs, or gives the device's account up. Either starts the game again. It works in the sign-up zone and shows nothing.
 */
class EmailLogin {
public:
    explicit EmailLogin(Game& game)
        : m_game(game)
    {
    }

    /** After a yes a code is on its way. */
    Outcome<Answer<>> checkEmail(const QString& email);
    /** After a yes that names an account the game starts again with it. */
    Outcome<Answer<>> checkCode(const QString& email, int code);
    /** Once it is answered, the game starts again without any; after a no the next start asks again. */
    Outcome<Answer<>> suspendDevice();

private:
    Game& m_game;
};
