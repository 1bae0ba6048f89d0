#pragma once

class Game;

void installAds(Game& game);
