/*
 * Turns the stored text and counter of a turn into a `Round`, and advances them with a roll drawn
 * beforehand.
 */
#include "round_data.h"

QString RoundData::generateNextRoll(QRandomGenerator& random)
{
    Round drawn;
    drawn.roll(0, random);
    return drawn.diceString();
}

std::vector<int> RoundData::parseRollString(const QString& text)
{
    std::vector<int> dice;
    for (QChar face : text)
        if (face >= '1' && face <= '6') dice.push_back(face.digitValue());
    // Both lengths are checked because other characters were skipped: "3351x" leaves four faces
    // and gives none.
    return text.size() == Round::diceCount && dice.size() == Round::diceCount ? dice : std::vector<int>();
}

Round RoundData::round() const
{
    Round round;
    round.dice = parseRollString(lastRoll);
    // Counter 4 becomes three rolls and one extra roll.
    round.rollCount = round.hasDice() ? std::clamp(rollCounter, 1, Round::maxRollCount) : 0;
    round.extraRollCount = round.hasDice() && rollCounter > Round::maxRollCount;
    round.resetRoundCount = resetRoundUsed;
    round.freeExtraRollCount = freeRollUsed;
    return round;
}

ServerObjectMap RoundData::wrapToServerObject() const
{
    // `nextRoll` is left at its empty default.
    return write(RoundData { lastRoll, rollCounter, freeRollUsed, resetRoundUsed });
}

void RoundData::onRoll(int heldDice)
{
    // Throws when no roll is there. With mask 5, "33516" and a next roll of "12444" become
    // "32544".
    QString faces = std::exchange(nextRoll, {}).value();
    for (int i = 0; i < Round::diceCount; ++i)
        if (heldDice & 1 << i) faces[i] = lastRoll.at(i);
    // Must come before `lastRoll` changes, since `round` counts no rolls without dice.
    rollCounter = round().rollCount + 1;
    lastRoll = faces;
    if (rollCounter > Round::maxRollCount) freeRollUsed = true;
}

void RoundData::onResetRound()
{
    onRoundPlayed();
    // Set last, because `onRoundPlayed` clears it.
    resetRoundUsed = true;
}

void RoundData::onRoundPlayed()
{
    lastRoll = defaultLastRoll;
    rollCounter = 0;
    resetRoundUsed = false;
}
