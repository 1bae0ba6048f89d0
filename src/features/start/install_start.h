#pragma once

class Game;

/** Registers the way into the game. It begins when the "Loading" scene opens. */
void installStart(Game& game);
