#pragma once

class Game;

/** Rewards for inviting a friend, and for being invited. The code that is passed on is the player's id. */
void installReferral(Game& game);
