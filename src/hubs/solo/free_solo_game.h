#pragma once

#include "data/reward_data.h"
#include "data/tournament_kinds.h"
#include "engine/routine.h"

class BaseUserGame;

// What the free forms of the prize ladder and the deck grid have in common: they are played against the board's target.

struct FreeGameEnd {
    int finalScore = 0;
    std::vector<RewardData> rewards {}; ///< the command that brought them has booked them
    bool giveUp = false;
    bool showAd = false; ///< the server wants an ad before the result
};

/** The target takes the rival's place. For a match that has its sheets, before `ScoreThresholdController::init`. */
void playAgainstTarget(BaseUserGame& match, TournamentType type);

/**
 * The ad, if one is ready, and then the result, which offers another game unless this one was won:
 *
 *     emit ended(resultDelay, [this, end] { showFreeGameEnd(*this, end); });
 */
Routine showFreeGameEnd(BaseUserGame& match, FreeGameEnd end);
