#pragma once

#include "engine/component.h"
#include "link/command.h"

/** The ways into an online game. What happens in one is the `NormalUserGame`'s. */
class GameActions : public Component {
    Q_OBJECT

public:
    explicit GameActions(Game& game);

    /** Past the limit of open games, the player is asked to pay first. */
    void newGame();
    /** One that is on the screen already stays there and is brought up to date. */
    void resumeGame(int id);
    bool isWatched(int id) const; ///< the player has it on the screen, and stays
    /** A game with a player of one's choice. Refusals are told to the player. */
    Routine challenge(int friendId);
    /** The same with somebody from an earlier game, who isn't asked. The game's own screens challenge them instead. */
    Routine rematch(int opponentId);

private:
    Routine countGames();
    Routine paidGame(int limit);
    void startNewGame(bool paidWithAd, const Price& price);
    bool isShowing(int id) const;
    bool receivePush(const QString& d);
    Routine open(Outcome<Answer<>> asked);

    Routine m_counting; ///< before a new game, which may be one too many
};
