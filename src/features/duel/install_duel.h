#pragma once

class Game;

void installDuel(Game& game);
