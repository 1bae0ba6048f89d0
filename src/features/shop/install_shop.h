#pragma once

class Game;

void installShop(Game& game);
