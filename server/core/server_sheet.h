#pragma once

#include "rules/modified_sheet.h"

class QRandomGenerator;

QString scoresText(const std::vector<int>& scores); ///< "-1,25,-1"

/** Somebody's sheet with its modifiers, as it is kept. */
struct ServerSheet {
    int player = -1;
    std::vector<int> scores {};
    RuleModifiers modifiers {};

    ModifiedSheet sheet(const GameBoard& board) const { return { board, scores, modifiers }; }
    ServerObjectMap told(ServerObjectMap map) const; ///< adds "scores" and "rule_modifiers"
    /** Gives the cells over which a bubble has scattered. */
    std::vector<int> play(const GameBoard& board, int ruleIndex, const std::vector<int>& dice, QRandomGenerator& random);

    template <class Fields> void fields(Fields& field)
    {
        field("player", player);
        field("scores", scores);
        field("modifiers", modifiers);
    }
};
