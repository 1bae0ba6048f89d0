#pragma once

class Game;

/** Begins to listen for push messages, and asks what has brought the installation about. */
void installPlatform(Game& game);
