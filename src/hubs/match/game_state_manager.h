#pragma once

#include "engine/component.h"

/**
 * The way into a match, from wherever the player is: it remembers what the match's scene is to ask the server for.
 *
 * A match that is on the screen already stays there and is brought up to date.
 */
class GameStateManager : public Component {
    Q_OBJECT

public:
    explicit GameStateManager(Game& game);

    void newGame();
    void resumeGame(int id);
    /** For the scene, once it is there. */
    void requestGameData();

private:
    static constexpr int newOne = -1;
    int m_id = newOne;
};
