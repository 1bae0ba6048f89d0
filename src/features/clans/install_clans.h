#pragma once

class Game;

/** Clans, on their own tab: finding, founding and leading one, its chat and its tournament. */
void installClans(Game& game);
