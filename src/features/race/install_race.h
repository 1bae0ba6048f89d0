#pragma once

class Game;

/** Now and then five airplanes race for prizes, driven by the tokens that matches bring. */
void installRace(Game& game);
