#pragma once

class Game;

/** Brings the matches: their scene, the ways to them and what the server says about them. */
void installMatch(Game& game);
