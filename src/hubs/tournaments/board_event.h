#pragma once

#include "engine/game.h"

class TournamentController;

/** What others need to know of the board event, and the tokens that they win for it. */
class BoardEvent : public QObject {
    Q_OBJECT

public:
    explicit BoardEvent(Game& game);

    /** There is one, in whatever phase, and the player has its level. */
    bool isReached() const;

    /** A game of that tournament was won. The server credits its tokens; the board event's icon will fly them in. */
    void noteWin(int tournamentId);
    int takePendingTokens() { return std::exchange(m_pendingToken, 0); }

signals:
    void changed();

private:
    const TournamentController* first() const;

    Game& m_game;
    int m_pendingToken = 0;
};
