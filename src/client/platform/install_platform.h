#pragma once

class Game;

void installPlatform(Game& game);
