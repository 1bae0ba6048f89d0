#pragma once

class Game;

/** Learns the kinds of chests. `Chests` opens them. */
void installChests(Game& game);
