#pragma once

#include "match/base_user_game.h"
#include "practice_turn.h"

/**
 * A match that teaches: its dice are given, and the player does just what a turn is about. The server knows nothing of it.
 *
 * It says what has happened; whoever teaches says something about that, points at what comes next, and offers the category.
 */
class PracticeGame : public BaseUserGame {
    Q_OBJECT

public:
    PracticeGame(Game& game, const GameBoard& board, std::vector<PracticeTurn> turns);

    void init() override;
    void rollDice(int heldDice) override;
    void extraRollDice(int, int) override { }
    void resetRound(int) override { }
    void playRound(int ruleIndex, const RuleScore& score) override;
    bool holdsBack() override;

    bool goesOn = false; ///< after the last of the turns the dice are free, until the board is full

    const PracticeTurn& turn() const { return m_turns.at(m_turn); }
    int playedTurns() const { return int(m_turn); }
    bool isOver() const { return m_turn == m_turns.size(); } ///< nothing is taught any more
    /** The dice that are still to be held, by their names in the match. */
    QStringList dueDice() const;
    /** The cell of the category that is being taught. */
    int ruleIndex() const;
    /** Lets the player put the dice there. */
    void offerRule();

signals:
    void rolling(); ///< the dice are in the air
    void rolled(int count); ///< the dice have landed, after so many rolls of this turn
    void held(); ///< one that should be; when none is due any more, the others can be rolled
    void refused(); ///< the player has tapped another die
    void chosen(); ///< the category
    void played();
    void leaving(); ///< the player wants to

private:
    void limit();
    Routine land();
    void onTurnChanged();
    int heldDice() const;

    const std::vector<PracticeTurn> m_turns;
    size_t m_turn = 0;
    int m_due = 0; ///< a mask of the dice that are still to be held
};
