#pragma once

#include "game_board.h"

/** What five dice earn in one category of a sheet. The modifiers of a board tell the three further apart. */
struct RuleScore {
    int shown = 0; ///< in the cell; it counts towards the bonus of the upper section
    int sent = 0; ///< to the server, which reckons for itself
    int stored = 0; ///< by the server; it counts towards the total
    bool gainedExtraQuorvo = false; ///< a further five of a kind: all but `shown` hold 50 points more
};

/**
 * One side's scores in a match, however its kind reckons them: the plain way is `ScoreSheet`.
 *
 * Cells go by their rule index. A stored score alone doesn't tell whether it holds a further five of a kind, since a
 * doubled full house is 50, too. So every play says it, and the sheet remembers.
 */
class Sheet {
public:
    static constexpr int notPlayed = -1;

    virtual ~Sheet() = default;

    virtual const GameBoard& board() const = 0;
    virtual const std::vector<int>& stored() const = 0; ///< as the server keeps them
    virtual bool canPlay(int ruleIndex) const = 0;

    virtual RuleScore score(int ruleIndex, const std::vector<int>& dice) const = 0;
    virtual void play(int ruleIndex, int stored, bool extraQuorvo) = 0;

    virtual int shownScore(int ruleIndex) const = 0;
    virtual bool hasExtraQuorvo(int ruleIndex) const = 0; ///< the cell was played with a further five of a kind
    virtual bool wasMissed(int) const { return false; } ///< the cell was filled because a turn's time was up
    virtual int leftSectionScore() const = 0;
    virtual bool gainedBonus() const = 0;
    virtual int total() const = 0; ///< with the bonus

    /** Which a missed turn fills; -1 when there is none. */
    int firstOpenCell() const
    {
        for (int cell = 0; cell < int(stored().size()); ++cell)
            if (canPlay(cell)) return cell;
        return -1;
    }
    bool hasPlayed() const
    {
        return std::ranges::any_of(stored(), [](int score) { return score != notPlayed; });
    }
};
