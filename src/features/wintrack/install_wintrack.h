#pragma once

class Game;

/** The track that wins fill before its deadline, for a reward at each goal. */
void installWintrack(Game& game);
