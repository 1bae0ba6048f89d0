#pragma once

class Game;

/** The calendar that greets the player with the gift of the day, when a login brings one. */
void installCalendar(Game& game);
