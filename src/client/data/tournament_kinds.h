#pragma once

#include "rules/game_board.h"

class ServerClock;

/** The tournaments that every player can always enter. Their numbers and names travel. */
enum class TournamentType { None = -1, Tutorial, PrizeRoad, DiceWorld, Realtime, Physical, DeckGrid };

/** What holds for one of them. */
struct TournamentClass {
    int id = -1;
    int gameDataId = -1; ///< in the `GameDataManager`
    int ticketGeneration = 0; ///< seconds until the next free ticket
    int ticketPrice = 0; ///< gems
    int length = 0; ///< seconds
    int offLength = 0;
    int minLevel = 0; ///< that a player needs

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("game_data_id"), gameDataId);
        field("ticket_generation", ticketGeneration);
        field("ticket_price", ticketPrice);
        field("length", length);
        field("off_length", offLength);
        field("min_level", minLevel);
    }
};

/** All of them; their places in the list are their types. */
struct TournamentKinds {
    std::vector<TournamentClass> tournaments;

    std::optional<TournamentClass> getTournamentData(TournamentType type) const;

    template <class Fields> void fields(Fields& field) { field(required("tournaments"), tournaments); }
};

/** Where the player stands in one of them, as its screen shows it. */
struct userTournamentDataClass {
    int level = 0;
    int highestLevel = -1; ///< of the prize road only
    int direction = 0; ///< above 0 when the last level was won
    int ticket = 0; ///< how many the player has
    qint64 timeToNextTicket = 0; ///< seconds; below 0 when one is due

    /** From the "userData" of a reply. Nothing for a type without such data. */
    static std::optional<userTournamentDataClass> newFrom(
        const ServerObjectMap& userData, TournamentType type, const TournamentClass& tournament, const ServerClock& clock);
};

/** A table of the golden nights. */
struct realtimeTableDataClass {
    int id = -1;
    int entrance = 0; ///< tickets
    int prize = 0;
    int unlockLevel = 0;
    int roundTime = 0; ///< seconds
    int missedRoundLimit = 3; ///< another server may not tell it
    int displayOrder = 0;
    GameBoard gameBoard;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("entrance", entrance);
        field("prize", prize);
        field("unlock_level", unlockLevel);
        field("round_time", roundTime);
        field("missed_round_limit", missedRoundLimit);
        field("display_order", displayOrder);
        gameBoard.fields(field);
    }
    bool makesSense() const { return gameBoard.makesSense(); }
};
