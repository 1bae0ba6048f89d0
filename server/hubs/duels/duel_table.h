#pragma once

#include "rules/game_board.h"
#include "rules/rule_modifier.h"

/** What a live duel is played on and for. */
struct DuelTable {
    static constexpr int idsOfATournament = 10;

    int id = 0; ///< a tournament's, with the number of the table behind it; below ten it belongs to none, and 0 is free
    QString name;
    int gameDataId = -1; ///< whose prices help has, outside of tournaments
    int entrance = 0; ///< gems, or what its house takes
    int prize = 0; ///< gems
    int exp = 0; ///< for a win
    int unlockLevel = 1;
    int roundTime = 0; ///< seconds, with the pause before the turn
    int scoreMultiplier = 1;
    int missedRoundLimit = 0;
    RuleModifiers modifiers;
    GameBoard board;

    bool isFree() const { return id == 0; }
    int tournamentId() const { return id < idsOfATournament ? -1 : id / idsOfATournament; }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("name", name);
        field("game_data_id", gameDataId);
        field(required("entrance"), entrance);
        field(required("prize"), prize);
        field(required("exp"), exp);
        field("unlock_level", unlockLevel);
        field(required("round_time"), roundTime);
        field("score_multiplier", scoreMultiplier);
        field(required("missed_round_limit"), missedRoundLimit);
        field("modifiers", modifiers);
    }
};
