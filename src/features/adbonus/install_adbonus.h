#pragma once

class Game;

/** Shows the server's offers of a bonus for an ad, and what they earn. */
void installAdbonus(Game& game);
