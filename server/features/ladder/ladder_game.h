#pragma once

#include "rules/round.h"
#include "server/core/server_reward.h"
#include "server/core/server_sheet.h"

/** What all games of one series are played on and for: a row of boards.json, and its "game_data". */
struct LadderTerms {
    GameBoard board;
    RuleModifiers modifiers;
    int extraRollPrice = 0, restartRoundPrice = 0;
    ServerRewards winnerReward; ///< for reaching the board's target

    static LadderTerms of(int gameDataId);
};

using LadderSide = ServerSheet; ///< the player's, or a rival's finished one

struct LadderGame {
    int id = -1;
    int tournamentId = -1;
    int gameDataId = -1;
    qint64 created = 0, lastPlayed = 0;
    LadderSide side;
    Round round;
    std::vector<LadderSide> rivals; ///< those who are still to be passed, the weakest first; the last one stays
    bool topped = false; ///< that one has been passed, too

    bool isFree() const { return tournamentId < 0; }
    /** Lays out the board, and lets scripted players play it: they are the rungs. */
    void begin(int player, QRandomGenerator& random);

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("tournament_id", tournamentId);
        field("game_data_id", gameDataId);
        field("created", created);
        field("last_played", lastPlayed);
        field("side", side);
        field("round", round);
        field("rivals", rivals);
        field("topped", topped);
    }
};

/** A player's unfinished games, one in each tournament and a free one at most. The last is the one that was opened last. */
struct LadderGames {
    static constexpr auto key = "ladder_games";

    int lastId = 0;
    std::vector<LadderGame> games;

    template <class Fields> void fields(Fields& field)
    {
        field("last_id", lastId);
        field("games", games);
    }
};

/** A player's best game in one tournament. */
struct LadderBest {
    static constexpr auto key = "ladder_best";

    int score = 0;

    template <class Fields> void fields(Fields& field) { field("score", score); }
};
