#pragma once

#include "rules/game_board.h"
#include "rules/rule_modifier.h"

/**
 * What a duel is played on and for: a row of tables.json. The first row is the free table, with the id 0. Every round of
 * the tournament has all the others, and a table's id is the tournament's with the number of the row behind it.
 */
struct DuelTable {
    static constexpr int idsOfATournament = 10;

    int id = 0;
    QString name;
    int gameDataId = -1;
    int entrance = 0, prize = 0; ///< gems
    int exp = 0; ///< for a win
    int roundTime = 0; ///< seconds, with the pause before the turn
    int scoreMultiplier = 1;
    int missedRoundLimit = 0;
    RuleModifiers modifiers;
    GameBoard board;

    static std::optional<DuelTable> find(int id);
    static std::vector<DuelTable> ofTournament(int tournamentId);

    bool isFree() const { return id == 0; }
    int tournamentId() const { return isFree() ? -1 : id / idsOfATournament; }
    ServerObjectMap told() const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("name"), name);
        field(required("game_data_id"), gameDataId);
        field(required("entrance"), entrance);
        field(required("prize"), prize);
        field(required("exp"), exp);
        field(required("round_time"), roundTime);
        field(required("score_multiplier"), scoreMultiplier);
        field(required("missed_round_limit"), missedRoundLimit);
        field("modifiers", modifiers);
    }
};
