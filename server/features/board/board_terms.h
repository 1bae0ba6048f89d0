#pragma once

#include "wire/fields.h"

/** A cell that carries something. */
struct LaidCell {
    enum class Type { none, snake, ladder, reward, score };

    Type type = Type::none;
    int index = 0;
    int to = 0; ///< where a snake or a ladder leads
    int score = 0;
    ServerObjectMap reward;

    bool leadsAway() const { return type == Type::snake || type == Type::ladder; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("index"), index);
        field("to", to);
        field("score", score);
        field("reward", reward);
    }
};

struct LaidBoard {
    int finalScore = 0;
    std::vector<LaidCell> cells;

    const LaidCell* cellAt(int index) const; ///< null for a plain one

    template <class Fields> void fields(Fields& field)
    {
        field(required("final_score"), finalScore);
        field(required("cells"), cells);
    }
};

/** The game that every board tournament plays: boards.json. The ids of its parts follow from the tournament's. */
struct BoardTerms {
    int size = 0, rollCost = 0, userLimit = 0, tokensForAWin = 0;
    std::vector<LaidBoard> boards;

    static const BoardTerms& get();
    static int boardId(int tournament, int board) { return tournament * 10 + board; }
    static int cellId(int boardId, int index) { return boardId * 100 + index; }

    int lastCell() const { return size * size - 1; }
    ServerObjectMap gameOf(int tournament) const;
    /** The "games", "boards" and "cells" of these tournaments. */
    ServerObjectMap catalogue(const std::vector<int>& tournaments) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("size"), size);
        field(required("roll_cost"), rollCost);
        field(required("user_limit"), userLimit);
        field(required("tokens_for_a_win"), tokensForAWin);
        field(required("boards"), boards);
    }
};
