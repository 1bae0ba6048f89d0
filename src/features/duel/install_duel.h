#pragma once

class Game;

/** Live duels: two players at a table, turn by turn against the clock: a tournament's, the free one or another feature's. */
void installDuel(Game& game);
