#pragma once

class Game;

void installStickers(Game& game);
