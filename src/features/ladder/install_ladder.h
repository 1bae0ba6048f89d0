#pragma once

class Game;

/** The prize ladder: solo games in a tournament, past one rival's sheet after the other. */
void installLadder(Game& game);
