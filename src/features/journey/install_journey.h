#pragma once

class Game;

/** Puts the journey on the home page, and lets it present what a new level unlocks. */
void installJourney(Game& game);
