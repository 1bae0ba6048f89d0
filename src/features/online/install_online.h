#pragma once

class Game;

/** Brings the online game, in which two players take their turns whenever they like. */
void installOnline(Game& game);
