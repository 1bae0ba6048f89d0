#pragma once

#include "data/resource.h"
#include "piggy_outcome.h"

class Game;

/**
 * For the `book` of every command whose reply ends a match: credits what the match has earned, tells analytics of it under
 * the match's `origin`, and keeps the piggy bank's share for the result.
 */
void bookMatchEnd(Game& game, const std::vector<ResourceChange>& rewards, const std::optional<PiggyCurrent>& piggy);
