#pragma once

class Game;

/** The battle pass: its bar on the menu, its panel and wheel, its row in the shop, and its currency in matches. */
void installPass(Game& game);
