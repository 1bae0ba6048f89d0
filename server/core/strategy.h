#pragma once

#include "rules/round.h"
#include "rules/score_sheet.h"

#include <map>

class QRandomGenerator;

/**
 * How a scripted player plays a turn: it looks one roll ahead and weighs what a category usually earns, so that a good
 * one isn't spent on little.
 *
 * That is what it does when it thinks. When it doesn't, it keeps what there is most of and takes what earns most.
 */
class Strategy {
public:
    /** `care` is how often it thinks, from 0 to 1. */
    Strategy(const ScoreSheet& sheet, double care, QRandomGenerator& random);

    /** Which dice to hold for the next roll, one bit for each; all of them when it is better not to roll. */
    int heldDice(const std::vector<int>& dice);
    int ruleIndex(const std::vector<int>& dice);
    /** A whole turn: rolls for as long as that is worth it, and gives the rule index to play. */
    int takeTurn(Round& round);

private:
    bool thinks();
    double gain(int ruleIndex, const std::vector<int>& dice) const;
    double expectedGain(std::vector<int> dice);

    const ScoreSheet m_sheet;
    const double m_care;
    QRandomGenerator& m_random;
    std::map<std::vector<int>, double> m_expectedGains; ///< by dice in order
};
