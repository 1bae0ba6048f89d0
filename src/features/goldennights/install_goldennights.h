#pragma once

class Game;

/** Golden nights: tables that open at certain hours, for live games whose entrance is paid in their own tickets. */
void installGoldennights(Game& game);
