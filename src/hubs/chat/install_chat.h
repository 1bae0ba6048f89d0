#pragma once

class Game;

void installChat(Game& game);
