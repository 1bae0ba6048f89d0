#pragma once

#include "link/command.h"

// The ladder's handler also has these commands, for a client that keeps the turn's state itself. A game whose dice the
// server rolls, as `UserPhysicalGame`, needs none of them. A refusal starts the game again.

Outcome<Answer<>> phtRestartRound(Game& game, int physicalGameId);
Outcome<Answer<>> phtExtraRoll(Game& game, int physicalGameId);
/** In the game that was opened last. The reply is that of "PlayRound". */
Outcome<Answer<>> phtRoundPlayed(Game& game, int ruleIndex, int score, const QString& roll, int achievedGoalScore);
Outcome<Answer<>> phtSyncRoundData(Game& game, const ServerObjectMap& roundData);
