#pragma once

class Game;

/** Puts the way to give up into the menu of solo matches. */
void installSolo(Game& game);
