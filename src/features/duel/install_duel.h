#pragma once

class Game;

/** Live duels: two players at a table, turn by turn against the clock, in a tournament or for free. */
void installDuel(Game& game);
