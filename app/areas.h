#pragma once

class Game;

/** Puts the game together: every area registers what it brings. */
void installAreas(Game& game);
