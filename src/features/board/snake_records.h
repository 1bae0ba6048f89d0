#pragma once

#include "data/user_profile_data.h"
#include "wire/fields.h"

/** The records of the board event. Several bear names that other features use, too. */
namespace Snakes {

/** What one board tournament plays. */
struct Game {
    int id = 0;
    int rollCost = 0; ///< tokens, for two dice
    int size = 0; ///< cells along a side of each board
    int userLimit = 0;
    int tournamentId = 0;
    int boardCount = 0;

    int totalGameSize() const { return size * size; }
    int lastCell() const { return totalGameSize() - 1; }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("roll_cost", rollCost);
        field("size", size);
        field("user_limit", userLimit);
        field("tournament_id", tournamentId);
        field("board_count", boardCount);
    }
};

struct Board {
    int id = 0;
    int gameId = 0;
    int finalScore = 0; ///< on its last cell
    int size = 0; ///< what counts is its game's
    int index = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("game_id", gameId);
        field("final_score", finalScore);
        field("size", size);
        field("index", index);
    }
};

enum class CellTypeEnm { none, snake, ladder, reward, score };

/** A cell that carries something. */
struct Cell {
    int id = 0;
    CellTypeEnm type = CellTypeEnm::none;
    int index = 0;
    int boardId = 0;
    int snakeHead = 0, snakeBottom = 0;
    int ladderHead = 0, ladderBottom = 0;
    ServerObjectMap reward;
    int score = 0;

    bool leadsAway() const { return type == CellTypeEnm::snake || type == CellTypeEnm::ladder; }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("type", type);
        field("index", index);
        field("board_id", boardId);
        field("snake_head", snakeHead);
        field("snake_bottom", snakeBottom);
        field("ladder_head", ladderHead);
        field("ladder_bottom", ladderBottom);
        field("reward", reward);
        field("score", score);
    }
};

/** A cell that a player has taken. */
struct UserCell {
    int id = 0;
    int userId = 0;
    int index = 0;
    int boardId = 0;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("user_id", userId);
        field("index", index);
        field("board_id", boardId);
    }
};

/** How one player stands in a match. */
struct UserSnakeAndLadder {
    int id = 0;
    int userId = 0;
    int matchId = 0;
    int boardId = 0;
    int position = 0;
    int score = 0;
    qint64 lastRoll = 0;
    qint64 lastScoreUpdate = 0;
    bool canEarnReward = false;

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("user_id", userId);
        field("match_id", matchId);
        field("board_id", boardId);
        field("position", position);
        field("score", score);
        field("last_roll", lastRoll);
        field("last_score_update", lastScoreUpdate);
        field("can_earn_reward", canEarnReward);
    }
};

struct GameUser {
    UserSnakeAndLadder user;
    UserProfileData userProfile;

    /** Sorts those who qualify first, then by score; of equal scores the one that was reached earlier. */
    auto rankOrder() const { return std::tuple(!user.canEarnReward, -qint64(user.score), user.lastScoreUpdate); }
};

/** What one die has done. */
struct RollResponse {
    int diceAmount = 0;
    int currentPosition = 0; ///< after any snake or ladder
    int currentBoardId = 0;
    bool canEarnReward = false;
    bool isNextBoard = false; ///< it has finished the board
    int currentScore = 0;
    std::optional<UserCell> earnedCell;
    qint64 lastScoreUpdate = 0; ///< 0: the score is as it was

    template <class Fields> void fields(Fields& field)
    {
        field("dice_amount", diceAmount);
        field("current_position", currentPosition);
        field("current_board_id", currentBoardId);
        field("can_earn_reward", canEarnReward);
        field("is_next_board", isNextBoard);
        field("current_score", currentScore);
        field("earned_cell", earnedCell);
        field("last_score_update", lastScoreUpdate);
    }
};

using Rolls = std::array<RollResponse, 2>;

struct PlayMatchResponse {
    std::vector<UserSnakeAndLadder> users; ///< the player is among them
    std::vector<UserCell> takenCells;
    std::vector<UserProfileData> usersProfile; ///< in the order of the users

    template <class Fields> void fields(Fields& field)
    {
        field("users", users);
        field("taken_cells", goodOnes(takenCells));
        field("users_profile", usersProfile);
    }
};

struct RivalResponse {
    std::vector<UserCell> takenCells; ///< all
    std::vector<UserSnakeAndLadder> users; ///< who have moved or joined
    std::vector<UserProfileData> usersProfile; ///< in their order

    template <class Fields> void fields(Fields& field)
    {
        field("taken_cells", goodOnes(takenCells));
        field("users", users);
        field("user_profiles", usersProfile);
    }
};

struct LeaderboardResponse {
    std::vector<UserSnakeAndLadder> users;
    std::vector<UserProfileData> userProfiles; ///< in any order

    template <class Fields> void fields(Fields& field)
    {
        field("users", goodOnes(users));
        field("user_profiles", goodOnes(userProfiles));
    }
};

}
