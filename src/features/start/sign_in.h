#pragma once

#include "engine/component.h"

#include "link/command.h"

/** How a sign-in ends. */
struct SignInResult {
    enum class End {
        SignedIn, ///< in the game zone, with all of the player's data in place
        AccountExists, ///< this device has an account, but the game doesn't know its password: see `EmailLogin`
        Refused, ///< by the server, with `errorCode`
        Incomplete, ///< the player's data, or a part that the game can't run without, didn't arrive
        Locked, ///< the device doesn't hand out the password: the player has to unlock it and try again
        ConnectionLost, ///< nothing is left to say: `Service` shows a message and starts the game again
    };
    End end;
    int errorCode = 0;
};

/**
 * Brings this device into the game: connection, sign-up zone, account, game zone, the player's data. Each call answers;
 * a lost connection, a refused login and a silent server end in an answer, too. It shows nothing.
 */
class SignIn : public Component {
    Q_OBJECT

public:
    explicit SignIn(Game& game);

    /** False when the server can't be reached. */
    Outcome<bool> connectToServer(QString host, std::vector<int> ports, bool encryptLoopback = false);
    /** Once connected. A call while one is under way takes its place. */
    Outcome<SignInResult> signIn();

signals:
    /** The account is accepted, or was made just now; what remains is the player's data. */
    void accepted(bool newUser);

private:
    Routine run();
    void handPreferencesTo(int player);
    Outcome<Answer<>> quickLogin();
    Outcome<Answer<>> checkDevice();
    Outcome<Answer<>> getUserData();
    void reportSignUp(int gems);

    Outcome<bool> enterZone(const QString& userName, const QString& password, const QString& zone);
    Outcome<bool> leaveZone();
    Outcome<bool> zoneChange();
    void zoneChanged();
    void wait(double seconds);

    void endWithout(const RequestEnd& request);
    void giveUp();
    void end(const SignInResult& result);

    Promise<bool> m_connected;
    Promise<SignInResult> m_result;
    Promise<bool> m_zoneChanged;
    std::optional<double> m_waited; ///< while the zone is to change
    Routine m_run;
};
