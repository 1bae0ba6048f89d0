#pragma once

class Game;

/** An icon on the home page for an event that lives outside the game, if live-ops have set one up. */
void installExternal(Game& game);
