#pragma once

class Game;

/** Brings the scene in which every kind of match is played. */
void installMatch(Game& game);
