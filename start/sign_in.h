#pragma once

#include "engine/component.h"

/** How a sign-in ends. */
struct SignInResult {
    enum class End {
        SignedIn, ///< in the game zone, with all of the player's data in place
        AccountExists, ///< this device has an account, but the game doesn't know its password: the player must log in
        Refused, ///< by the server, with `errorCode`
        Incomplete, ///< the player's data, or a part that the game can't run without, didn't arrive
    };
    End end;
    int errorCode = 0;
    bool newUser = false; ///< an account was made just now
};

/**
 * Brings this device into the game: connection, sign-up zone, account, game zone, the player's data. Each call answers;
 * a lost connection, a refused login and a silent server end in an answer, too.
 */
class SignIn : public Component {
    Q_OBJECT

public:
    explicit SignIn(Game& game);

#ifndef Q_MOC_RUN
    /** False when the server can't be reached. */
    Outcome<bool> connectToServer(QString host, std::vector<int> ports);
    Outcome<SignInResult> signIn();
#endif

signals:
    /** The account is accepted; what remains is the player's data. */
    void accepted();
};
