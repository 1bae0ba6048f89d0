#pragma once

class Game;

/** Registers what the studio's coins bring to the menu: their counter, their shop and ranking, and the platform's rows of ☰.
 */
void installCoinshop(Game& game);
