#pragma once

#include "link/command.h"

// "GameActions" also has these commands, for a client that keeps the turn's state itself. A game whose dice the server
// rolls, as `NormalUserGame`, needs none of them. A refusal starts the game again.

Outcome<Answer<>> normalExtraRoll(Game& game, int gameId);
Outcome<Answer<>> normalRestartRound(Game& game, int gameId);
/** The reply is that of "PlayRound". */
Outcome<Answer<>> normalRoundPlayed(Game& game, int gameId, int ruleIndex, int score, const QString& roll);
Outcome<Answer<>> normalSyncRoundData(Game& game, int gameId, const ServerObjectMap& roundData);
