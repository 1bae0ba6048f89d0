#pragma once

class Game;

void installTournaments(Game& game);
