#pragma once

class Game;

/** Who a player is. The address "Profile/42" opens a profile wherever the player is; without an id, their own. */
void installProfile(Game& game);
