#pragma once

class Game;

/** Gives the prize ladder and the deck grid their leaderboards. */
void installLeaderboard(Game& game);
