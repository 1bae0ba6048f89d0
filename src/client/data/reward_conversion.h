#pragma once

#include "resource.h"
#include "reward_data.h"

class Database;
class Game;

// Older records and changes of resources tell of the same rewards. What is shown and applied are changes.

/** Nothing for a wheel, which is spun where it is won, and for what the catalogue should have but doesn't. */
std::optional<ResourceChange> toChange(const RewardData& reward, const Database& database);
std::vector<ResourceChange> toChanges(Game& game, const std::vector<RewardData>& rewards);
std::vector<ResourceChange> toChanges(Game& game, const ServerObjectArray& records); ///< as a reply holds them

/** Of the type none when there is nothing like it. */
RewardData toReward(const ResourceChange& change, const Database& database);
