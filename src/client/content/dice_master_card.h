#pragma once

#include "kit/player_card.h"

/** The card of a dice master who stands in a player's place. Its picture is one of the content server. */
PlayerCard diceMasterCard(Game& game, int id);
