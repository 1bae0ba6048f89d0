#pragma once

#include "realtime_game_table.h"

#include <QVariantMap>

class Game;

/** The table that the player has chosen, from the search to the rematch. */
struct TableChoice {
    RealtimeGameTable table;
    int tableIconIndex = 0; ///< 0 to 2
    bool isFree = false; ///< else it counts for the table's tournament

    /** What the views show of it: name, picture, entrance, prize, multiplier and free. */
    QVariantMap card() const;

    int ticketsDue(Game& game) const; ///< of its tournament's entrance, beside the table's gems
    bool isAffordable(Game& game) const;
    /** Takes what the server has taken when it found the rival. */
    void pay(Game& game) const;
};
