#pragma once

class Game;

/** The dice world: seasons of levels, each against a dice master who joins the album when the last of them is won. */
void installDiceworld(Game& game);
