/*
 * Checks and changes the state of one turn. The rolling methods don't test whether a roll is
 * allowed, so callers ask `canRoll`, `canExtraRoll` and `canHold` first.
 */
#include "round.h"

#include <QRandomGenerator>
#include <algorithm>

bool Round::makesSense() const
{
    return dice.empty()
        || (dice.size() == diceCount && std::ranges::all_of(dice, [](int face) { return face >= 1 && face <= 6; }));
}

bool Round::canHold(int heldDice) const
{
    // Five bits give 31 for all dice, so masks 1 to 30 are accepted once there are dice.
    constexpr int all = (1 << diceCount) - 1;
    return heldDice == 0 || (hasDice() && heldDice > 0 && heldDice < all);
}

QString Round::diceString() const
{
    if (dice.empty()) return "00000";
    QString text;
    for (int face : dice)
        text += QString::number(face);
    return text;
}

void Round::roll(int heldDice, QRandomGenerator& random)
{
    rollDice(heldDice, random);
    ++rollCount;
}

void Round::extraRoll(int heldDice, QRandomGenerator& random)
{
    rollDice(heldDice, random);
    ++extraRollCount;
    if (isExtraRollFree()) ++freeExtraRollCount;
}

void Round::rollDice(int heldDice, QRandomGenerator& random)
{
    dice.resize(diceCount);
    // A set bit keeps its die; the upper bound 7 is exclusive.
    for (int i = 0; i < diceCount; ++i)
        if (!(heldDice & 1 << i)) dice[size_t(i)] = random.bounded(1, 7);
}

void Round::reset()
{
    // `extraRollCount` stays, so the restarted turn has three rolls again but no second extra
    // roll.
    dice.clear();
    rollCount = 0;
    ++resetRoundCount;
}

Round Round::next() const
{
    Round next;
    next.freeExtraRollCount = freeExtraRollCount;
    next.roundIndex = roundIndex + 1;
    return next;
}
