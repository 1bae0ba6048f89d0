#pragma once

class Game;

/** Registers the menu: its scene, its places, and what it takes from the server's replies. */
void installMenu(Game& game);
