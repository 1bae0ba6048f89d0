#pragma once

class Game;

/** Lets new levels be celebrated and paid when the player is in the menu. */
void installLevelup(Game& game);
