#pragma once

class Game;

/** Learns which packs of stickers there are, and which are the player's. */
void installStickers(Game& game);
