#pragma once

class Game;

/** Brings the scene of the practice levels. */
void installPractice(Game& game);
