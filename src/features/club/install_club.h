#pragma once

class Game;

/** The public room in which everybody may talk. Its page is a tab of the social dialog. */
void installClub(Game& game);
