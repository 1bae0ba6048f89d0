#pragma once

#include "resource.h"
#include "reward_data.h"

class Database;

// Older records and changes of resources tell of the same rewards. What is shown and applied are changes.

/** Nothing for a wheel, which is spun where it is won, and for what the catalogue should have but doesn't. */
std::optional<ResourceChange> toChange(const RewardData& reward, const Database& database);

/** Of the type none when there is nothing like it. */
RewardData toReward(const ResourceChange& change, const Database& database);
