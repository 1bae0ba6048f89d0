#pragma once

class Game;

/** Puts the free games behind the Play button, and the unfinished ones among the running games. */
void installFreegames(Game& game);
