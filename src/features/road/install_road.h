#pragma once

class Game;

/** The prize road: a level after the other against a target score, with a prize on each and checkpoints to fall back to. */
void installRoad(Game& game);
