#pragma once

#include "rules/scoring.h"

#include <QStringList>
#include <array>

/** One of the three rolls of a turn whose dice are given. */
struct PracticeRoll {
    const char* faces; ///< "51532"
    const char* holds = "....."; ///< "x.x..": the dice that the player should hold before the next roll
    QStringList says {}; ///< what is said about it, by key
};

/** One turn of a lesson: three given rolls, and the one place where the dice may go. */
struct PracticeTurn {
    Rules rule; ///< where the dice go in the end: the player can choose nothing else
    std::array<PracticeRoll, 3> rolls;

    std::vector<int> faces(int roll) const
    {
        std::vector<int> dice;
        for (const char* face = rolls.at(size_t(roll)).faces; *face; ++face)
            dice.push_back(*face - '0');
        return dice;
    }
    /** A mask with one bit for each die. */
    int holds(int roll) const
    {
        int mask = 0;
        for (int die = 0; die < 5; ++die)
            if (rolls.at(size_t(roll)).holds[die] == 'x') mask |= 1 << die;
        return mask;
    }
};
