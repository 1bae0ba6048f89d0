#pragma once

#include "scoring.h"
#include "sheet.h"

/** The sheet of a board without modifiers: each category once, and a bonus for the upper section. */
class ScoreSheet : public Sheet {
public:
    /** From stored scores by rule index. */
    explicit ScoreSheet(const GameBoard& board, const std::vector<int>& stored = {});

    const GameBoard& board() const override { return m_board; }
    const std::vector<int>& stored() const override { return m_stored; }
    bool canPlay(int ruleIndex) const override; ///< there is such a category, and it hasn't been played

    RuleScore score(int ruleIndex, const std::vector<int>& dice) const override;
    void play(int ruleIndex, int stored, bool extraQuorvo) override;
    /** For a score that nothing has multiplied: outside its own category, only a further five of a kind reaches 50. */
    void play(int ruleIndex, int stored);

    int shownScore(int ruleIndex) const override;
    bool hasExtraQuorvo(int ruleIndex) const override { return m_extraQuorvo.at(size_t(ruleIndex)); }
    bool quorvoPlayed() const; ///< five of a kind has earned its points, so further ones earn extra
    int leftSectionScore() const override;
    bool gainedBonus() const override;
    int total() const override;

private:
    Rules rule(int ruleIndex) const { return Rules(m_board.rules.at(size_t(ruleIndex))); }

    GameBoard m_board;
    std::vector<int> m_stored;
    std::vector<bool> m_extraQuorvo;
};
