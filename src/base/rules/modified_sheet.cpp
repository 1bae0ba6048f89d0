/*
 * Adds modifiers to an ordinary score sheet: ice can forbid a play, and combos multiply its score.
 * After each play the modifiers change and the changes are kept until the next one, which is what
 * `scatterBubble` works from.
 */
#include "modified_sheet.h"

ModifiedSheet::ModifiedSheet(const GameBoard& board, const std::vector<int>& stored, RuleModifiers modifiers)
    : ScoreSheet(board)
    , m_modifiers(std::move(modifiers))
{
    for (size_t i = 0; i < std::min(stored.size(), board.rules.size()); ++i) {
        const int plain = getScoreWithoutCombo(m_modifiers, int(i), stored[i]);
        // Used combos are divided out first, so that a large multiplied score isn't taken for an
        // extra five of a kind. The base `play` leaves the modifiers untouched.
        ScoreSheet::play(int(i), stored[i], Rules(board.rules[i]) != Rules::Quorvo && plain >= quorvoScore);
    }
}

bool ModifiedSheet::canPlay(int ruleIndex) const
{
    return ScoreSheet::canPlay(ruleIndex) && !isFrozen(m_modifiers, ruleIndex);
}

RuleScore ModifiedSheet::score(int ruleIndex, const std::vector<int>& dice) const
{
    RuleScore score = ScoreSheet::score(ruleIndex, dice);
    score.shown = calculateComboScore(m_modifiers, ruleIndex, score.shown);
    // The extra is added after the combos and is never multiplied.
    score.stored = score.shown + (score.gainedExtraQuorvo ? quorvoScore : 0);
    return score;
}

void ModifiedSheet::play(int ruleIndex, int stored, bool extraQuorvo)
{
    ScoreSheet::play(ruleIndex, stored, extraQuorvo);
    m_lastChanges = modifyRule(m_modifiers, ruleIndex, extraQuorvo, board().leftSectionCount);
}

void ModifiedSheet::scatterBubble(const std::vector<int>& cells)
{
    if (!m_lastChanges.popped) return;
    // A copy, because `push_back` may move the list that holds the bubble.
    const std::vector<int> held = m_modifiers[*m_lastChanges.popped].score;
    for (size_t i = 0; i < std::min(cells.size(), held.size()); ++i)
        m_modifiers.push_back({ RuleModifierType::combo, { cells[i] }, { held[i] }, { cells[i], held[i] } });
}
