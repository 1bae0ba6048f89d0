#include "round.h"

#include <algorithm>

static bool isRoll(const std::vector<int>& dice)
{
    return dice.size() == 5 && std::all_of(dice.begin(), dice.end(), [](int face) { return face >= 1 && face <= 6; });
}

std::optional<Round> Round::newFrom(const ServerObjectMap& map)
{
    std::optional<Round> round = read<Round>(map);
    if (!round || round->dice.empty() || isRoll(round->dice)) return round;
    map.fail("dice: no roll of five dice");
    return {};
}

QString Round::diceString() const
{
    if (dice.empty()) return "00000";
    QString text;
    for (int face : dice)
        text += QString::number(face);
    return text;
}
