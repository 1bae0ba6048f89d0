#pragma once

class Game;

void installChests(Game& game);
