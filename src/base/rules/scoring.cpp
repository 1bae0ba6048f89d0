/*
 * Works out what dice earn in a category, mostly by counting how many of them show each face.
 * Nothing is remembered between calls, so extra points for a further five of a kind are left to
 * the caller.
 */
#include "scoring.h"

#include <algorithm>
#include <array>
#include <numeric>

using Dice = std::vector<int>;

static int addUpDice(const Dice& dice, int face)
{
    return face * int(std::count(dice.begin(), dice.end(), face));
}

static int addUpChance(const Dice& dice)
{
    return std::accumulate(dice.begin(), dice.end(), 0);
}

/** How many dice show each face, most of them first: 3, 2, 0 … for a full house. */
static std::array<int, 6> groups(const Dice& dice)
{
    std::array<int, 6> groups {};
    // Faces must be 1 to 6: `at` throws for others.
    for (int face : dice)
        ++groups.at(size_t(face - 1));
    std::sort(groups.begin(), groups.end(), std::greater());
    return groups;
}

/** Whether the dice show so many faces in a row. */
static bool hasStraight(const Dice& dice, int length)
{
    int row = 0;
    for (int face = 1; face <= 6; ++face) {
        // Walks faces, not dice, so a pair doesn't break a row: 2 3 3 4 5 reaches 4 at face 5.
        row = std::count(dice.begin(), dice.end(), face) ? row + 1 : 0;
        if (row == length) return true;
    }
    return false;
}

bool isFiveOfAKind(const Dice& dice)
{
    return dice.size() == 5 && groups(dice)[0] == 5;
}

int getRuleScore(Rules rule, const Dice& dice)
{
    switch (rule) {
    case Rules::Ones:
    case Rules::Twos:
    case Rules::Threes:
    case Rules::Fours:
    case Rules::Fives:
    case Rules::Sixes:
        return addUpDice(dice, int(rule));
    case Rules::ThreeOfAKind:
        // All dice count, not just the equal ones: 4 4 4 2 1 earns 15.
        return groups(dice)[0] >= 3 ? addUpChance(dice) : 0;
    case Rules::FourOfAKind:
        return groups(dice)[0] >= 4 ? addUpChance(dice) : 0;
    case Rules::FullHouse:
        // Five of a kind groups as 5, 0 and so earns nothing here.
        return groups(dice)[0] == 3 && groups(dice)[1] == 2 ? 25 : 0;
    case Rules::SmallStraight:
        return hasStraight(dice, 4) ? 30 : 0;
    case Rules::LargeStraight:
        return hasStraight(dice, 5) ? 40 : 0;
    case Rules::Quorvo:
        return isFiveOfAKind(dice) ? quorvoScore : 0;
    case Rules::Chance:
        return addUpChance(dice);
    }
    return 0;
}
