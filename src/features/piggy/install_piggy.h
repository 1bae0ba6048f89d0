#pragma once

class Game;

/** Brings the piggy bank to the home page and to the results of matches. */
void installPiggy(Game& game);
