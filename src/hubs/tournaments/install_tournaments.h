#pragma once

class Game;

/** Tournaments of every kind of game, on the Events tab and on the home page. */
void installTournaments(Game& game);
