#pragma once

class Game;

/** The shop's tab, and the small shop in a match. */
void installShop(Game& game);
