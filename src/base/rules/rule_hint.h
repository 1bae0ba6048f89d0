#pragma once

#include "scoring.h"

/** A roll that explains a category. */
struct RuleHint {
    std::vector<int> dice;
    std::vector<bool> counts; ///< which of them make the score
};

RuleHint ruleHint(Rules rule);
