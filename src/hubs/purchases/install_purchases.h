#pragma once

class Game;

void installPurchases(Game& game);
