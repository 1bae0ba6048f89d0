#pragma once

#include "server/core/server_reward.h"

/** One player of a match. */
struct BoardSeat {
    int player = 0;
    int board = 0; ///< counted from 0
    int position = 0;
    int score = 0;
    qint64 lastRoll = 0, lastScoreUpdate = 0;
    bool canEarnReward = false; ///< from the first points on

    bool hasFinished() const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("user_id"), player);
        field("board", board);
        field("position", position);
        field("score", score);
        field("last_roll", lastRoll);
        field("last_score_update", lastScoreUpdate);
        field("can_earn_reward", canEarnReward);
    }
};

struct TakenBoardCell {
    int id = 0, player = 0, index = 0, boardId = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("user_id", player);
        field("index", index);
        field("board_id", boardId);
    }
};

/** A few players who race over the same boards, and the rules by which they do. */
struct BoardMatch {
    struct Roll {
        ServerObjectMap results; ///< "first_roll" and "second_roll"
        ServerRewards rewards; ///< of the cells that it took
    };

    int id = 0, tournament = 0;
    std::vector<BoardSeat> seats;
    std::vector<TakenBoardCell> taken;
    bool settled = false; ///< the prizes are given

    BoardSeat* seatOf(int player);
    Roll roll(BoardSeat& seat, int first, int second, qint64 now);
    std::vector<BoardSeat> ranking() const;
    ServerObjectMap told(const BoardSeat& seat) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("tournament_id"), tournament);
        field("seats", seats);
        field("taken", taken);
        field("settled", settled);
    }

private:
    void move(BoardSeat& seat, int die, ServerObjectMap& result, ServerRewards& rewards);
};

/** All matches of the tournaments that are still listed. It is nobody's record. */
struct BoardMatches {
    static constexpr auto key = "board_matches";

    int lastId = 0;
    std::vector<BoardMatch> matches;

    BoardMatch* find(int id);
    BoardMatch* of(int player, int tournament);

    template <class Fields> void fields(Fields& field)
    {
        field("last_id", lastId);
        field("matches", matches);
    }
};
