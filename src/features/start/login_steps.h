#pragma once

class Game;

/** How the `LoginSteps` fill what every screen reads. Features add the steps for what they keep themselves. */
void addLoginSteps(Game& game);
