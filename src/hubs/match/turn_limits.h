#pragma once

#include <optional>

/** What the player may do in a turn right now. Only a match that teaches leaves less than everything. */
struct TurnLimits {
    bool canRoll = true;
    int dice = ~0; ///< those that can be held: a mask with one bit for each
    bool canRelease = true; ///< a held die again
    std::optional<int> rule {}; ///< the only category that can be chosen; -1: none
    bool tellsScores = false; ///< every open category shows what the dice would earn in it

    bool allows(int ruleIndex) const { return !rule || *rule == ruleIndex; }
};
