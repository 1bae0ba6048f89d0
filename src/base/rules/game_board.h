#pragma once

#include "wire/fields.h"
#include "wire/flag.h"

#include <algorithm>

/** What a match is played on: its categories in order, and what its upper section can earn. */
struct GameBoard {
    std::vector<int> rules; ///< the numbers of the categories; a place in this list is a rule index
    int leftSectionCount = 0; ///< so many of them, from the first one on, are the upper section
    bool bonusActive = false;
    int bonusThreshold = 0; ///< what the upper section has to reach for the bonus
    int bonusScore = 0;
    std::optional<int> scoreThreshold; ///< the target, in a match that has one

    template <class Fields> void fields(Fields& field)
    {
        field(required("rules"), asJson(rules));
        field("left_section_count", leftSectionCount);
        leftSectionCount = std::clamp(leftSectionCount, 0, int(rules.size()));
        flag(field, "bonus_active", bonusActive);
        field("bonus_threshold", bonusThreshold);
        field("bonus_score", bonusScore);
        field("score_threshold", scoreThreshold);
    }
    bool makesSense() const { return !rules.empty(); } // else nobody could play, nor get to the end
};
