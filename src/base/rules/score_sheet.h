#pragma once

#include "game_board.h"
#include "scoring.h"

/** What five dice earn in one category of a sheet. The modifiers of a board will tell the three further apart. */
struct RuleScore {
    int shown = 0; ///< in the cell; it counts towards the bonus of the upper section
    int sent = 0; ///< to the server, which reckons for itself
    int stored = 0; ///< by the server; it counts towards the total
    bool gainedExtraQuorvo = false; ///< a further five of a kind: all but `shown` hold 50 points more
};

/** One side's scores in a match, as the server stores them, and what follows from them. */
class ScoreSheet {
public:
    static constexpr int notPlayed = -1;

    /** From stored scores by rule index. */
    explicit ScoreSheet(const GameBoard& board, const std::vector<int>& stored = {});

    const GameBoard& board() const { return m_board; }
    const std::vector<int>& stored() const { return m_stored; }
    bool canPlay(int ruleIndex) const; ///< there is such a category, and it hasn't been played

    RuleScore score(int ruleIndex, const std::vector<int>& dice) const;
    void play(int ruleIndex, int stored) { m_stored.at(size_t(ruleIndex)) = stored; }

    int shownScore(int ruleIndex) const;
    bool hasExtraQuorvo(int ruleIndex) const; ///< the cell's category was played with a further five of a kind
    bool quorvoPlayed() const; ///< five of a kind has earned its points, so further ones earn extra
    int leftSectionScore() const;
    bool gainedBonus() const;
    int total() const; ///< with the bonus

private:
    Rules rule(int ruleIndex) const { return Rules(m_board.rules.at(size_t(ruleIndex))); }

    GameBoard m_board;
    std::vector<int> m_stored;
};
