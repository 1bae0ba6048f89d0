#pragma once

class Game;

/** Registers the mission of the day: what the server tells of it, and its card on the home page. */
void installMission(Game& game);
