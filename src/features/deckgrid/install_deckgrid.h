#pragma once

class Game;

/** The deck grid: a solitaire of category cards, in a tournament or as a free game. */
void installDeckgrid(Game& game);
