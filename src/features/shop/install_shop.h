#pragma once

class Game;

/** The shop's tab, the small shop in a match, and the chests on its result. */
void installShop(Game& game);
