#pragma once

class Game;

/** Learns what there is to buy. `Shop` sells it; the pages that offer it are features. */
void installPurchases(Game& game);
