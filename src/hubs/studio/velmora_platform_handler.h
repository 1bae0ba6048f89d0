#pragma once

#include "engine/component.h"
#include "link/command.h"

struct UserVelmoraPlatformData {
    int velmoraId = 0;
    QString token;
    bool isLinked = false;

    /** The server spells these as it likes: they are read from a map whose keys were put in small letters. */
    template <class Fields> void fields(Fields& field)
    {
        field("velmoraid", velmoraId);
        field(required("token"), token);
        field("islinked", isLinked);
    }
};

/** Gets the platform's token from the game's server, and follows a player who signs in or out on a page of the platform. */
class VelmoraPlatformHandler : public Component {
    Q_OBJECT

public:
    explicit VelmoraPlatformHandler(Game& game);

    /** Hands what is cached to the `VelmoraPlatformManager`, or else asks for it first. */
    void getUserVelmoraPlatformData(bool invalidateCache);

signals:
    void platformDataReceived();
    void platformDataFailed(int code); ///< 0 when none has come

private:
    Routine fetch();
    void handOver();
    Routine loginWithAccessToken(QString token);
    void logOut();

    std::optional<UserVelmoraPlatformData> m_cached;
    int m_tokenOwner = -1; ///< the player whose token the manager has
    Routine m_fetching;
};

/** The server has named another account of the player: the game starts again with it. False when the reply names none. */
bool onUserSignIn(Game& game, const ServerObjectMap& reply);
