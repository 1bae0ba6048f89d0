#pragma once

class Game;

/** Brings the match with given dice, which teaches a new player the game. */
void installTutorial(Game& game);
