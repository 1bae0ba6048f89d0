#pragma once

class Game;

/**
 * Puts the game together: every folder that has a file install_NAME.h registers what it brings, from the lowest tier up.
 * The build writes this function, so nothing has to be listed.
 */
void installAreas(Game& game);
