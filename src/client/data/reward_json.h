#pragma once

#include "reward_data.h"

/** From a text like {"gem": 20, "chest1": "1"}, in its order. An empty or broken text has none. */
std::vector<RewardData> getRewardsFromJson(const QString& text);
