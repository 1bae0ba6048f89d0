#pragma once

class Game;

/** Registers the start-up content of what every screen reads: live texts, the loading screen's assets, avatars. */
void installContent(Game& game);
