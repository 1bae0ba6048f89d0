#pragma once

#include <QString>

class Game;

/** A name for a player who hasn't thought of one: "Lucky Otter 123". Every dialog and the server take it. */
QString createRandomName(Game& game);
