#pragma once

class Game;

/** Keeps the private conversations up to date, wherever the player is. */
void installChat(Game& game);
