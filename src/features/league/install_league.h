#pragma once

class Game;

/** Puts the premier league beside Play. */
void installLeague(Game& game);
