#pragma once

class Game;

/** "Phone/Number" opens the panel that links or removes a number, "Phone/Account" the pages of the studio account. */
void installPhone(Game& game);
