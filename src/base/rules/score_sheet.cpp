/*
 * Keeps one side's scores by rule index and reckons the bonus and the total from them. A cell
 * stores all it earned, with the 50 points of a further five of a kind included. `shownScore`
 * takes these off again, so they raise the total but don't help to reach the bonus.
 */
#include "score_sheet.h"

ScoreSheet::ScoreSheet(const GameBoard& board, const std::vector<int>& stored)
    : m_board(board)
    , m_stored(board.rules.size(), notPlayed)
    , m_extraQuorvo(board.rules.size())
{
    // A longer list is cut to the board's categories; a shorter one leaves the rest unplayed.
    for (size_t i = 0; i < std::min(stored.size(), m_stored.size()); ++i)
        play(int(i), stored[i]);
}

bool ScoreSheet::canPlay(int ruleIndex) const
{
    return ruleIndex >= 0 && size_t(ruleIndex) < m_stored.size() && m_stored[size_t(ruleIndex)] < 0;
}

RuleScore ScoreSheet::score(int ruleIndex, const std::vector<int>& dice) const
{
    const int plain = getRuleScore(rule(ruleIndex), dice);
    // A Quorvo cell filled with 0 unlocks nothing. After one that scored, five fours in Fours give
    // plain 20 and whole 70.
    const bool extra = quorvoPlayed() && rule(ruleIndex) != Rules::Quorvo && isFiveOfAKind(dice);
    const int whole = plain + (extra ? quorvoScore : 0);
    return { plain, whole, whole, extra };
}

void ScoreSheet::play(int ruleIndex, int stored, bool extraQuorvo)
{
    m_stored.at(size_t(ruleIndex)) = stored;
    m_extraQuorvo.at(size_t(ruleIndex)) = extraQuorvo;
}

void ScoreSheet::play(int ruleIndex, int stored)
{
    ScoreSheet::play(ruleIndex, stored, rule(ruleIndex) != Rules::Quorvo && stored >= quorvoScore);
}

int ScoreSheet::shownScore(int ruleIndex) const
{
    return m_stored.at(size_t(ruleIndex)) - (hasExtraQuorvo(ruleIndex) ? quorvoScore : 0);
}

bool ScoreSheet::quorvoPlayed() const
{
    for (size_t i = 0; i < m_stored.size(); ++i)
        if (rule(int(i)) == Rules::Quorvo && m_stored[i] >= quorvoScore) return true;
    return false;
}

int ScoreSheet::leftSectionScore() const
{
    int sum = 0;
    // An unplayed cell holds -1 and must count as 0.
    for (int i = 0; i < m_board.leftSectionCount; ++i)
        sum += std::max(0, shownScore(i));
    return sum;
}

bool ScoreSheet::gainedBonus() const
{
    return m_board.bonusActive && leftSectionScore() >= m_board.bonusThreshold;
}

int ScoreSheet::total() const
{
    int total = gainedBonus() ? m_board.bonusScore : 0;
    for (int score : m_stored)
        total += std::max(0, score);
    return total;
}
