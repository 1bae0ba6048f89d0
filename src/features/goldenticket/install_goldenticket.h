#pragma once

class Game;

/** Puts the golden ticket's icon on the home page. */
void installGoldenticket(Game& game);
