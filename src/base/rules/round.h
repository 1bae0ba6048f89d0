#pragma once

#include "wire/fields.h"

class QRandomGenerator;

/**
 * One turn in a match where the server rolls: the five dice, and what has been done with them.
 *
 * Three rolls, then one extra roll, then the whole turn can be started over once. The first extra roll of a match is free.
 * Both sides ask the same questions here; only the server rolls. Dice are held by a mask with one bit for each.
 */
struct Round {
    static constexpr int diceCount = 5;
    static constexpr int maxRollCount = 3; ///< in a turn, beside the extra roll

    std::vector<int> dice; ///< five faces, or none before the first roll
    int rollCount = 0;
    int extraRollCount = 0;
    int resetRoundCount = 0;
    int freeExtraRollCount = 0; ///< in the whole match
    int roundIndex = 0; ///< which turn of the match it is

    bool makesSense() const; ///< that is asked of every round that is read

    bool hasDice() const { return !dice.empty(); }
    bool canRoll() const { return rollCount < maxRollCount; }
    bool canExtraRoll() const { return !canRoll() && extraRollCount <= 0; }
    bool canReset() const { return !canRoll() && extraRollCount > 0 && resetRoundCount <= 0; }
    bool mustPlayOnly() const { return resetRoundCount > 0; }
    bool canBePlayed() const { return hasDice() && rollCount != 0; }
    bool isExtraRollFree() const { return freeExtraRollCount <= 0; }
    /** Some of the dice on the table, but not all of them: otherwise nothing would roll. */
    bool canHold(int heldDice) const;
    QString diceString() const; ///< "33516"; "00000" without dice

    void roll(int heldDice, QRandomGenerator& random);
    void extraRoll(int heldDice, QRandomGenerator& random);
    void reset();
    Round next() const;

    template <class Fields> void fields(Fields& field)
    {
        field("dice", dice);
        if (dice == std::vector<int>(diceCount)) dice.clear(); // five zeros are none, too
        field(required("rollCount"), rollCount);
        field(required("extraRollCount"), extraRollCount);
        field(required("resetRoundCount"), resetRoundCount);
        field(required("freeExtraRollCount"), freeExtraRollCount);
        field(required("roundIndex"), roundIndex);
    }

private:
    void rollDice(int heldDice, QRandomGenerator& random);
};
