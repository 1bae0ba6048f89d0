#pragma once

class Game;

/** Leads a new user through a first game, its prize, the coins and the journey, if the server wants that. */
void installNewuser(Game& game);
