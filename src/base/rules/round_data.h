#pragma once

#include "round.h"

/**
 * A turn whose next roll is drawn ahead, so that the dice never wait for the server.
 *
 * The roll that is held is a token, which is just its five faces: "33516". It is read, but never written with the turn.
 */
struct RoundData {
    static constexpr char defaultLastRoll[] = "00000";

    QString lastRoll = defaultLastRoll;
    int rollCounter = 0; ///< 0 to 3, then 4 with the extra roll
    bool freeRollUsed = false; ///< in the whole match
    bool resetRoundUsed = false;
    std::optional<QString> nextRoll {};

    static QString generateNextRoll(QRandomGenerator& random);
    /** Five faces; none when the text is anything else. */
    static std::vector<int> parseRollString(const QString& text);

    /** As the table shows it. */
    Round round() const;
    ServerObjectMap wrapToServerObject() const;

    /** The dice that aren't held take their faces from the next roll, which must be there and is then used up. */
    void onRoll(int heldDice);
    void onResetRound();
    void onRoundPlayed();

    template <class Fields> void fields(Fields& field)
    {
        field(required("last_roll"), lastRoll);
        field("next_roll", nextRoll);
        field(required("roll_counter"), rollCounter);
        field(required("free_roll_used"), freeRollUsed);
        field(required("reset_round_used"), resetRoundUsed);
    }
};

/** The reply to a client that has told the server its turn. */
struct RoundDataSync {
    RoundData roundData;

    template <class Fields> void fields(Fields& field) { field(required("round_data"), asJson(roundData)); }
};
