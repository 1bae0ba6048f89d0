#pragma once

class Game;

void installBoard(Game& game);
