#pragma once

#include "data/reward_data.h"
#include "piggy_outcome.h"

class Game;

/**
 * For the `book` of every command whose reply ends a match: credits what the match has earned, tells analytics of it under
 * the match's `origin`, and keeps the piggy bank's share for the result.
 *
 * Experience comes with the home data, which the menu fetches behind its curtain. Only after a game on a map, which fetches
 * none, is it credited here.
 */
void bookMatchEnd(Game& game, const std::vector<RewardData>& rewards, const std::optional<PiggyCurrent>& piggy);
