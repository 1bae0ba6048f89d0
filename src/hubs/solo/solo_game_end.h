#pragma once

#include "match/piggy_outcome.h"
#include "physical_tournament_result.h"

class BaseUserGame;

// How the prize ladder and the deck grid end.

/** For the `book` of a command whose reply ends a game. */
void bookSoloRewards(Game& game, const ServerObjectArray& rewards, const std::optional<PiggyCurrent>& piggy);

/** For the constructor of a match in a tournament: should that end first, the player is told so and led to the menu. */
void stopWithTournament(BaseUserGame& match, int tournamentId);

/** The match has ended: so many seconds later its result shows, that of a tournament or that of a free game. */
void endSoloGame(BaseUserGame& match, double delay, const PhysicalTournamentResult::End& end, bool showAd = false);
