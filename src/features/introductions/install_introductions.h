#pragma once

class Game;

/** Everything about the rules and screens that a player is told once, or can look up at any time. */
void installIntroductions(Game& game);
