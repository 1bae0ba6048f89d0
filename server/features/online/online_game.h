#pragma once

#include "rules/normal_game.h"
#include "rules/round.h"
#include "rules/score_sheet.h"
#include "server/core/server_reward.h"

/** What a match is played for, and what help in it costs. */
struct Stakes {
    int id = -1;
    int extraRollPrice = 0; ///< gems
    int restartRoundPrice = 0;
    ServerRewards winnerReward;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("extra_roll_price", extraRollPrice);
        field("restart_round_price", restartRoundPrice);
        field("winner_reward", asJson(winnerReward));
    }
};

/** What holds for online games of one kind, from the server's configuration. */
struct GameTerms : NormalGameData {
    Stakes stakes;

    static GameTerms of(NormalGameType type);
};

/** An online game between two players, as the server keeps it. The first side begins. */
struct OnlineGame {
    static constexpr int nobody = -1; ///< a seat that is still free

    struct Side {
        int player = nobody;
        std::vector<int> scores; ///< see `ScoreSheet`
        Round round; ///< the turn that it is in, or its next one
        bool hasSeenEnd = false;
        int boosterId = -1; ///< of the leaderboard

        template <class Fields> void fields(Fields& field)
        {
            field(required("player"), player);
            field(required("scores"), scores);
            field(required("round"), round);
            field("has_seen_end", hasSeenEnd);
            field("booster_id", boosterId);
        }
    };

    int id = -1;
    NormalGameType type = NormalGameType::Normal;
    Side first, second;
    int lastPlayer = nobody;
    QString lastRoll; ///< "7;33516": the rule index, then the dice
    qint64 lastPlayed = 0; ///< in Unix milliseconds

    OnlineGame() = default;
    OnlineGame(NormalGameType type, int first, int second, qint64 now);

    bool has(int player) const { return player != nobody && (first.player == player || second.player == player); }
    Side& side(int player) { return first.player == player ? first : second; }
    const Side& side(int player) const { return first.player == player ? first : second; }
    const Side& opponentOf(int player) const { return first.player == player ? second : first; }
    ScoreSheet sheet(int player) const { return ScoreSheet(GameTerms::of(type).gameBoard, side(player).scores); }

    GameTurn turnOf(int player) const;
    bool isOnTurn(int player) const;
    int nextPlayer() const { return isOnTurn(first.player) ? first.player : second.player; }
    bool isFinished() const { return turnOf(first.player) == GameTurn::Finished; }
    bool isExpired(qint64 now) const;
    QString resultOf(int player) const; ///< "win", "lose" or "draw", when it is finished or has expired

    /** Scores the player's dice in a category, and with that the turn is over. */
    void play(int player, int ruleIndex, qint64 now);

    /** As the game gets to see it. */
    ServerObjectMap recordFor(int player) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("first"), first);
        field(required("second"), second);
        field("last_player", lastPlayer);
        field("last_roll", lastRoll);
        field(required("last_played"), lastPlayed);
    }
};
