#pragma once

#include "data/tournament_kinds.h"
#include "kit/dialog_message.h"

#include <QDateTime>

/** A table, and what the player has to pay its entrance with. */
struct GoldenNightsItem {
    realtimeTableDataClass table;
    int ticket = 0; ///< how many the player has
    QDateTime freeFrom {}; ///< when the free ticket is ready; only the first table has one
    QString picture {}; ///< of the table

    bool isFree(Game& game) const;
    bool hasTickets() const { return ticket >= table.entrance; }
    /** For the tickets that are missing. */
    int getTableEntrancePriceInGem(Game& game) const;
    bool hasGems(Game& game) const;
    /** "No tickets. Play for gems?" */
    MessageContent getNotEnoughTicketMessage(Game& game) const;
};
