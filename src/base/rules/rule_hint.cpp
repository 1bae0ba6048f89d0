/*
 * Pairs a fixed example roll for each category with marks for the dice that count. A value outside
 * the listed categories gives an empty hint.
 */
#include "rule_hint.h"

static std::vector<int> exampleOf(Rules rule)
{
    switch (rule) {
    case Rules::Ones:
        return { 1, 5, 1, 1, 3 };
    case Rules::Twos:
        return { 2, 2, 2, 4, 2 };
    case Rules::Threes:
        return { 3, 3, 2, 5, 3 };
    case Rules::Fours:
        return { 4, 4, 6, 3, 5 };
    case Rules::Fives:
        return { 5, 2, 5, 1, 5 };
    case Rules::Sixes:
        return { 6, 6, 1, 4, 6 };
    case Rules::ThreeOfAKind:
        return { 5, 5, 6, 5, 2 };
    case Rules::FourOfAKind:
        return { 6, 6, 6, 4, 6 };
    case Rules::FullHouse:
        return { 2, 3, 2, 2, 3 };
    case Rules::SmallStraight:
        return { 3, 4, 2, 6, 1 };
    case Rules::LargeStraight:
        return { 2, 4, 3, 5, 6 };
    case Rules::Quorvo:
        return { 6, 6, 6, 6, 6 };
    case Rules::Chance:
        return { 5, 6, 4, 1, 6 };
    }
    return {};
}

RuleHint ruleHint(Rules rule)
{
    RuleHint hint { exampleOf(rule), {} };
    for (int face : hint.dice) {
        // Up to `FourOfAKind` the first die sets the scoring face, so each of those examples must
        // begin with it: 1, 5, 1, 1, 3 marks the first, third and fourth. The small straight
        // leaves out its 6; elsewhere all dice count.
        const bool isOdd = rule <= Rules::FourOfAKind ? face != hint.dice[0] : rule == Rules::SmallStraight && face == 6;
        hint.counts.push_back(!isOdd);
    }
    return hint;
}
