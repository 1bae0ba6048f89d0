#pragma once

class Game;

/** Brings the page of the Rewards tab, keeps what waits there up to date, and shows the chests that a match has won. */
void installPrizes(Game& game);
