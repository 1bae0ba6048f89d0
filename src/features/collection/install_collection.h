#pragma once

class Game;

/** Dice covers, masters and albums at "Menu/Collection/TAB", and the machines that draw covers. */
void installCollection(Game& game);
