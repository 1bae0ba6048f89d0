#pragma once

class Game;

/** Brings the offers to the home page and the shop, and lets each open once by itself. */
void installOffers(Game& game);
