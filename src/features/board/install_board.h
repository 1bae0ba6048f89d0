#pragma once

class Game;

/** The board event: players race their pieces over snakes and ladders, with tokens that other games bring. */
void installBoard(Game& game);
