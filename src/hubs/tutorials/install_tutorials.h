#pragma once

class Game;

/** Puts the tutorials' character over all scenes and dialogs. */
void installTutorials(Game& game);
