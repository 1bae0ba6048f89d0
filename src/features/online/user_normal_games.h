#pragma once

#include "engine/component.h"
#include "normal_games.h"

/** The player's online games, as the server told of them last. They are new whenever the `UserGameData` have changed. */
class UserNormalGames : public Component {
    Q_OBJECT

public:
    explicit UserNormalGames(Game& game);

    const std::vector<UserNormalGame>& games() const { return m_games; }
    int gameCount() const; ///< of the games that count towards the limit of open ones
    void forget(int id); ///< until the server tells of it again

signals:
    /** The player has as many open games as the server allows: the next one may cost an advertisement. */
    void gameLimitReached();

private:
    void take(const ServerObjectMap& currentGames);

    std::vector<UserNormalGame> m_games;
};
