#pragma once

#include "wire/fields.h"

/** A turn as the server sees it, in the matches where the server rolls. */
struct Round {
    static constexpr int maxRollCount = 3; ///< in a turn, beside the extra roll

    std::vector<int> dice; ///< five faces, or none before the first roll
    int rollCount = 0;
    int extraRollCount = 0;
    int resetRoundCount = 0;
    int freeExtraRollCount = 0; ///< in the whole match
    int roundIndex = 0; ///< which turn of the match it is

    /** Nothing when the record is broken or its dice have other faces than 1 to 6: `map.error()` tells. */
    static std::optional<Round> newFrom(const ServerObjectMap& map);

    bool hasDice() const { return !dice.empty(); }
    bool canRoll() const { return rollCount < maxRollCount; }
    bool canExtraRoll() const { return !canRoll() && extraRollCount <= 0; }
    bool canReset() const { return !canRoll() && extraRollCount > 0 && resetRoundCount <= 0; }
    bool mustPlayOnly() const { return resetRoundCount > 0; }
    bool canBePlayed() const { return hasDice() && rollCount != 0; }
    bool isExtraRollFree() const { return freeExtraRollCount <= 0; }
    QString diceString() const; ///< "33516"; "00000" without dice

    template <class Fields> void fields(Fields& field)
    {
        field("dice", dice);
        field(required("rollCount"), rollCount);
        field(required("extraRollCount"), extraRollCount);
        field(required("resetRoundCount"), resetRoundCount);
        field(required("freeExtraRollCount"), freeExtraRollCount);
        field(required("roundIndex"), roundIndex);
    }
};
