#pragma once

class Game;

/** Brings the scene of the practice levels, "NewTutorial". No screen leads there. */
void installPractice(Game& game);
