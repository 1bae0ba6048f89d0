#pragma once

#include "rule_modifier.h"
#include "score_sheet.h"

/** A score sheet with combos, bubbles and ice on it. Game and server reckon with the same one. */
class ModifiedSheet : public ScoreSheet {
public:
    /** The modifiers are as they stand after those scores. */
    ModifiedSheet(const GameBoard& board, const std::vector<int>& stored, RuleModifiers modifiers);

    bool canPlay(int ruleIndex) const override;
    RuleScore score(int ruleIndex, const std::vector<int>& dice) const override;
    void play(int ruleIndex, int stored, bool extraQuorvo) override;

    const RuleModifiers& modifiers() const { return m_modifiers; }
    const ModifierChanges& lastChanges() const { return m_lastChanges; }
    /** The multipliers of the bubble that the last play has popped become combos on these cells. */
    void scatterBubble(const std::vector<int>& cells);
    int openCells() const { return int(std::ranges::count(stored(), notPlayed)); }

private:
    RuleModifiers m_modifiers;
    ModifierChanges m_lastChanges;
};
