#pragma once

class Game;

/** Dice covers, masters and albums at "Collection/TAB", and the machines that draw covers. */
void installCollection(Game& game);
