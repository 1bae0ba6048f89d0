#include "strategy.h"

#include <QRandomGenerator>

static constexpr int allDice = 0b11111;

/** What a category earns in the long run, when it is played well. */
static double usualScore(Rules rule)
{
    static constexpr double scores[] { 0, 2.1, 5.3, 8.6, 12.2, 15.7, 19.2, 21.7, 13.1, 22.6, 29.5, 32.7, 16.9, 22 };
    return rule <= Rules::Chance ? scores[int(rule)] : 0;
}

static std::vector<int> pick(const std::vector<int>& dice, int heldDice)
{
    std::vector<int> held;
    for (size_t i = 0; i < dice.size(); ++i)
        if (heldDice & 1 << i) held.push_back(dice[i]);
    return held;
}

static int holdMostFrequent(const std::vector<int>& dice)
{
    const auto isRarer = [&](int a, int b) { return std::ranges::count(dice, a) < std::ranges::count(dice, b); };
    const int face = *std::ranges::max_element(dice, isRarer);
    int held = 0;
    for (size_t i = 0; i < dice.size(); ++i)
        if (dice[i] == face) held |= 1 << i;
    return held;
}

Strategy::Strategy(const ScoreSheet& sheet, double care, QRandomGenerator& random)
    : m_sheet(sheet)
    , m_care(care)
    , m_random(random)
{
}

bool Strategy::thinks()
{
    return m_random.generateDouble() < m_care;
}

int Strategy::heldDice(const std::vector<int>& dice)
{
    if (!thinks()) return holdMostFrequent(dice);
    int best = allDice;
    for (int held = 0; held < allDice; ++held)
        if (expectedGain(pick(dice, held)) > expectedGain(pick(dice, best))) best = held;
    return best;
}

int Strategy::ruleIndex(const std::vector<int>& dice)
{
    const bool thinks = this->thinks();
    const auto worth = [&](int index) { return thinks ? gain(index, dice) : m_sheet.score(index, dice).stored; };
    int best = -1;
    for (int i = 0; i < int(m_sheet.stored().size()); ++i)
        if (m_sheet.canPlay(i) && (best < 0 || worth(i) > worth(best))) best = i;
    return best;
}

int Strategy::takeTurn(Round& round)
{
    for (int held = 0; round.canRoll() && round.canHold(held); held = heldDice(round.dice))
        round.roll(held, m_random);
    return ruleIndex(round.dice);
}

/** What a play earns beyond the usual. */
double Strategy::gain(int ruleIndex, const std::vector<int>& dice) const
{
    const GameBoard& board = m_sheet.board();
    const RuleScore score = m_sheet.score(ruleIndex, dice);
    const double usual = usualScore(Rules(board.rules[size_t(ruleIndex)]));
    const bool bringsBonus = board.bonusActive && board.bonusThreshold > 0 && ruleIndex < board.leftSectionCount;
    const double share = bringsBonus ? double(board.bonusScore) / board.bonusThreshold : 0;
    return score.stored - usual + share * (score.shown - usual);
}

/** Of the best play with these dice; where some are missing, the mean over all ways in which they can fall. */
double Strategy::expectedGain(std::vector<int> dice)
{
    std::ranges::sort(dice);
    if (const auto known = m_expectedGains.find(dice); known != m_expectedGains.end()) return known->second;

    double expected = 0;
    if (dice.size() < Round::diceCount) {
        for (int face = 1; face <= 6; ++face) {
            std::vector<int> more = dice;
            more.push_back(face);
            expected += expectedGain(more) / 6;
        }
    } else {
        expected = std::numeric_limits<double>::lowest();
        for (int i = 0; i < int(m_sheet.stored().size()); ++i)
            if (m_sheet.canPlay(i)) expected = std::max(expected, gain(i, dice));
    }
    return m_expectedGains[dice] = expected;
}
