#pragma once

class Game;

/** Registers the mission of the day: what the server tells of it, its card and banner, and its step of the arrival. */
void installMission(Game& game);
