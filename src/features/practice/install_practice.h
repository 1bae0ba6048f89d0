#pragma once

class Game;

/** Brings the short practice levels with a family, the scene "NewTutorial", and the whole match that follows them. */
void installPractice(Game& game);
