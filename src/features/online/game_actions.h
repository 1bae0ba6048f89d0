#pragma once

#include "engine/component.h"
#include "link/command.h"

/** The ways into an online game. What happens in one is the `NormalUserGame`'s. */
class GameActions : public Component {
    Q_OBJECT

public:
    explicit GameActions(Game& game);

    void newGame();
    /** One that is on the screen already stays there and is brought up to date. */
    void resumeGame(int id);
    /** A game with a player of one's choice. Refusals are told to the player. */
    Routine challenge(int friendId);

private:
    bool isShowing(int id) const;
    bool receivePush(const QString& d);
    Routine open(Outcome<Answer<>> asked);
};
