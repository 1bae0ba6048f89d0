#pragma once

class Game;

/** What the studio's coins bring to the menu: their counter, their shop and ranking, and the player's account in ☰. */
void installCoinshop(Game& game);
