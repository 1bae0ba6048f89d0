#pragma once

class Game;

/** Learns which ads the player may see. Whoever wants to play one asks `Ads`. */
void installAds(Game& game);
