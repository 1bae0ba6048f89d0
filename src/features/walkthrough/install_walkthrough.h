#pragma once

class Game;

/** Walks a player who has just learned the game through the menu, to a first level and a first online game. */
void installWalkthrough(Game& game);
