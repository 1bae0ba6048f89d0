#pragma once

#include "rules/round_data.h"
#include "server/core/events.h"
#include "server/core/server_sheet.h"
#include "server/hubs/duels/duel_table.h"

struct DuelSide : ServerSheet {
    ServerRewards paid {}; ///< comes back after a draw
    RoundData round {};
    bool paidExtraRoll = false; ///< and not yet rolled
    int misses = 0;
    int missedCell = -1; ///< of the last turn, if that was missed
    bool gaveUp = false;

    template <class Fields> void fields(Fields& field)
    {
        ServerSheet::fields(field);
        field("paid", paid);
        field("round", round);
        field("paid_extra_roll", paidExtraRoll);
        field("misses", misses);
        field("missed_cell", missedCell);
        field("gave_up", gaveUp);
    }
};

/** A duel that runs. It is kept in the record of the player who began it. */
struct RunningDuel {
    static constexpr auto key = "duel";

    int tableId = 0;
    DuelTable table {}; ///< isn't kept: the referee looks it up
    std::vector<DuelSide> sides {}; ///< two; the first one begins
    int turn = 0; ///< how many have been played or missed
    qint64 turnTime = 0; ///< when this one began

    DuelSide& onTurn() { return sides.at(size_t(turn % 2)); }
    DuelSide& side(int player) { return sides.at(sides.at(0).player != player); }
    DuelSide& rivalOf(int player) { return sides.at(sides.at(0).player == player); }

    /** A duel has no id: its players stand in for one. */
    PlayedSheet sheetOf(int player) { return { sides.at(0).player + sides.at(1).player, side(player).scores }; }

    bool hasForfeited(const DuelSide& side) const { return side.gaveUp || side.misses >= table.missedRoundLimit; }
    bool isPlayedOut() const { return turn >= 2 * int(table.board.rules.size()); }
    bool isOver() const { return isPlayedOut() || hasForfeited(sides.at(0)) || hasForfeited(sides.at(1)); }

    template <class Fields> void fields(Fields& field)
    {
        field("table_id", tableId);
        field("sides", sides);
        field("turn", turn);
        field("turn_time", turnTime);
    }
};

/** Where a player's duel is; and once it is over, how it ended. */
struct DuelSeat {
    static constexpr auto key = "duel_seat";

    int host = -1; ///< who keeps it
    ServerObjectMap result {}; ///< the reply to "GameFinished", as often as that is asked
    bool isNews = false; ///< nobody has asked yet
    int rival = -1; ///< who may ask for revenge; nobody can once the player has left that result

    template <class Fields> void fields(Fields& field)
    {
        field("host", host);
        field("result", result);
        field("is_news", isNews);
        field("rival", rival);
    }
};

inline ServerObjectMap rejectInDuel(const QString& why)
{
    return ServerObjectMap().put("reject", why);
}
