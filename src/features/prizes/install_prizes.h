#pragma once

class Game;

/** Brings the page of the Rewards tab, and keeps what waits there up to date. */
void installPrizes(Game& game);
