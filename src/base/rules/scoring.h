#pragma once

#include <vector>

/** The scoring categories, numbered as boards list them. */
enum class Rules {
    Ones = 1,
    Twos,
    Threes,
    Fours,
    Fives,
    Sixes,
    ThreeOfAKind,
    FourOfAKind,
    FullHouse,
    SmallStraight,
    LargeStraight,
    Quorvo, ///< five of a kind
    Chance,
};

/** What five of a kind earns, and what every further one earns on top of its category's score. */
inline constexpr int quorvoScore = 50;

/** What five dice earn in a category; 0 in one that doesn't exist. */
int getRuleScore(Rules rule, const std::vector<int>& dice);

bool isFiveOfAKind(const std::vector<int>& dice);
