#pragma once

class Game;

void installClans(Game& game);
