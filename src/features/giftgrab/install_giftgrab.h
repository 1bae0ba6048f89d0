#pragma once

class Game;

/** A ladder of gift boxes, of which one may be empty: its scene, and its icon on the home page. */
void installGiftgrab(Game& game);
