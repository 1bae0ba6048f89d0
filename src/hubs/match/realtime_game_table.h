#pragma once

#include "rules/game_board.h"
#include "rules/rule_modifier.h"

/** What a duel is played on and for. */
struct RealtimeGameTable {
    int id = -1;
    int entrance = 0; ///< gems
    int prize = 0;
    int unlockLevel = 0;
    int roundTime = 0; ///< seconds
    int scoreMultiplier = 1; ///< of a winning score
    int missedRoundLimit = 0; ///< who misses so many turns has lost; more than there are is no limit
    int displayOrder = 0;
    QString name; ///< the key of a text
    int tournamentId = -1;
    int gameId = -1; ///< in the `GameDataManager`
    GameBoard gameBoard;
    QString ruleModifiers;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("entrance"), entrance);
        field("prize", prize);
        field("unlock_level", unlockLevel);
        field(required("round_time"), roundTime);
        field("score_multiplier", scoreMultiplier);
        field(required("missed_round_limit"), missedRoundLimit);
        field("name", name);
        field("tournament_id", tournamentId);
        field(required("game_data_id"), gameId);
        field("display_order", displayOrder);
        field(required("game_board"), gameBoard);
        field("rule_modifiers", ruleModifiers);
    }
    bool makesSense() const { return missedRoundLimit > 0; }
};
