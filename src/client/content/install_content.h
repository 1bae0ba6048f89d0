#pragma once

class Game;

/** Registers the start-up content that belongs to no single area: live texts, the loading screen's look, popups, avatars. */
void installContent(Game& game);
