#pragma once

#include "engine/component.h"

#include "wire/server_object.h"

class Preferences;
class Secrets;

/**
 * The account of this device: its user name and its password, together among the `Secrets`.
 *
 * Whoever wants the game to forget its player does it here, so that the password and tokens never outlive the rest.
 */
class Credentials : public Component {
    Q_OBJECT

public:
    explicit Credentials(Game& game);

    /** Has to end before anything else. Then they may still be locked, which doesn't mean that there are none. */
    Routine load();
    bool areLocked() const;

    bool exist() const { return !userName().isEmpty() && !password().isEmpty(); }
    QString userName() const;
    QString password() const;

    /** Whether a reply that said yes has both a "username" and a "password". */
    static bool areIn(const ServerObjectMap& reply);
    /** Keeps them. False, and nothing changes, unless it has both. */
    bool store(const ServerObjectMap& reply);
    /** The same for a player who has another account: the game forgets the former one, and starts again. */
    bool switchTo(const ServerObjectMap& reply);

    /** Forgets the player's preferences. No reminder comes for them any more. */
    void forgetPlayer();
    /** That, and the password and the tokens. */
    void wipe();
    /** That, and the game starts again for a new player. */
    void startAnew();

private:
    void takeOver(const QString& key);

    Preferences& m_preferences;
    Secrets& m_secrets;
};
