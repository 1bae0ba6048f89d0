#pragma once

#include "server/core/player_record.h"

#include <set>

/** The ids of the covers or masters that a player has. Scripted players have collected more the higher their level is. */
std::set<int> ownedBy(const PlayerRecord& player, const QString& resource, int total);

void installCovers(Server& server);
void installAlbums(Server& server);

/** With the one that everybody has. */
int coverCount();
std::set<int> coversOf(const PlayerRecord& player); ///< without that one
std::set<int> mastersOf(const PlayerRecord& player);
int fullAlbumsOf(const PlayerRecord& player);
