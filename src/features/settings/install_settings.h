#pragma once

class Game;

/** Registers the settings: their place in the menu, and what the server's replies bring for them. */
void installSettings(Game& game);
