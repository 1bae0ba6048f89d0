#pragma once

class Game;

/** Puts the premier league beside Play, and shows it after an online game. */
void installLeague(Game& game);
