#pragma once

#include "data/resource.h"
#include "snake_records.h"

#include <QLoggingCategory>

class Game;
class TournamentController;

Q_DECLARE_LOGGING_CATEGORY(boardLog)

/** What is known of the board event beyond one scene: games, boards and cells, and the tournament that is followed. */
class SnakeAndLadderManager {
public:
    explicit SnakeAndLadderManager(Game& game)
        : m_game(game)
    {
    }

    /** From the login's "snake_and_ladder". Games that can't be drawn and cells beside their boards are left out. */
    void init(const ServerObjectMap& catalogue);

    std::optional<Snakes::Game> getGame() const; ///< of the selected tournament
    std::vector<Snakes::Board> getBoards() const; ///< of that game, in the order in which they are played
    std::vector<Snakes::Cell> getBoardCells(int boardId) const;
    std::optional<Snakes::Cell> getCell(int boardId, int index) const; ///< none for a plain one
    std::optional<ResourceChange> rewardOf(const Snakes::Cell& cell) const;
    bool hasPlayedGame(int tournamentId) const;

    std::vector<Snakes::UserCell> takenCells; ///< of the present match, on all boards
    bool canTakeCell(int cellId, int userId) const; ///< it is that player's

    /** The board tournaments that are announced, running or just over, by their ids. */
    std::vector<TournamentController*> snakeAndLadderTournaments() const;

    int tournamentId = 0; ///< the selected one, which is played
    std::optional<int> lastPlayerTournament; ///< which the menu follows; none: it picks the first that runs
    bool hasLocalPlayerReward = false; ///< in the one that is over

private:
    bool fitsItsBoard(const Snakes::Cell& cell) const;

    Game& m_game;
    std::vector<Snakes::Game> m_games, m_activeUserGames;
    std::vector<Snakes::Board> m_boards;
    std::vector<Snakes::Cell> m_cells;
};
