#pragma once

#include "game_board.h"

/** The kinds of games between two players who play whenever they like. */
enum class NormalGameType { Normal = 1, Challenge };

/** What holds for all games of one kind. */
struct NormalGameData {
    int id = -1;
    NormalGameType type = NormalGameType::Normal;
    int gameDataId = -1; ///< in the catalogue of all games
    int expiration = 0; ///< seconds without a move after which a game is over
    int expirationPenalty = 0;
    GameBoard gameBoard;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field(required("game_data_id"), gameDataId);
        field(required("expiration"), expiration);
        field("expiration_penalty", expirationPenalty);
        gameBoard.fields(field);
    }
    bool makesSense() const { return gameBoard.makesSense(); }
};

/** Who is to play next, as one of the two players sees it. */
enum class GameTurn {
    PreMatch, ///< nobody has played, and the opponent begins
    Started, ///< the player's first turn, after the opponent's
    Mine,
    Opponent,
    Finished,
};

/** From two score sheets of the same length, in which -1 is a category that hasn't been played. */
GameTurn isItMyTurn(const std::vector<int>& myScores, const std::vector<int>& opponentScores, bool firstUser);
