#pragma once

#include "engine/component.h"
#include "player_handler.h"
#include "roll_controller.h"
#include "snake_records.h"

#include <QDateTime>

/**
 * The board event's scene: enters the match, knows which board is shown, and leaves when the tournament is over.
 *
 * Its `players` move the pieces, and its `roll` throws the dice.
 */
class SnakeLadderGameplayManager : public Component {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(PlayerHandler* players MEMBER m_players CONSTANT)
    Q_PROPERTY(RollController* roll MEMBER m_roll CONSTANT)
    Q_PROPERTY(int size READ size NOTIFY entered) ///< 0 until the match is known
    Q_PROPERTY(int boardCount READ boardCount NOTIFY entered)
    Q_PROPERTY(QVariantList links MEMBER m_links NOTIFY entered) ///< the snakes and ladders of each board, see `BoardArt`
    Q_PROPERTY(QVariantList prizes MEMBER m_prizes NOTIFY entered) ///< the `RewardCard`s of each rank
    Q_PROPERTY(QDateTime endTime MEMBER m_endTime NOTIFY entered)
    Q_PROPERTY(int currentBoardIndex READ currentBoardIndex NOTIFY boardChanged)
    Q_PROPERTY(int ownBoardIndex READ ownBoardIndex NOTIFY boardChanged)
    Q_PROPERTY(bool hasNextBoard READ hasNextBoard NOTIFY boardChanged)
    Q_PROPERTY(QVariantList cells MEMBER m_cells NOTIFY boardChanged) ///< of the shown board: `kind`, `score`, `reward`
    Q_PROPERTY(bool eyeModeActive READ isEyeModeActive NOTIFY eyeModeChanged)
    Q_PROPERTY(bool pagesShown READ arePagesShown NOTIFY eyeModeChanged) ///< in the overview, and while that is explained

public:
    SnakeLadderGameplayManager();

    const Snakes::Game& currentGame() const { return m_currentGame; }
    const Snakes::Board& currentBoard() const { return m_boards[size_t(m_current)]; }
    int size() const { return m_currentGame.size; }
    int boardCount() const { return m_currentGame.boardCount; }
    int currentBoardIndex() const { return m_current; }
    int ownBoardIndex() const;
    int getBoardIndex(int boardId) const; ///< -1 for one of another game
    bool hasNextBoard() const { return m_current + 1 < int(m_boards.size()); }
    int nextBoardId() const { return m_boards[size_t(m_current + 1)].id; }
    bool isEyeModeActive() const { return m_eyeModeActive; }
    bool arePagesShown() const { return m_eyeModeActive || m_introducing; }
    PlayerHandler& players() const { return *m_players; }
    RollController& roll() const { return *m_roll; }

    Q_INVOKABLE void nextBoard();
    Q_INVOKABLE void previousBoard();
    /** Switches the overview, in which one may page through all boards. Not while the piece is on its way. */
    Q_INVOKABLE void eyeMode();
    Q_INVOKABLE void showInfo();
    Q_INVOKABLE void showPlayer(int userId);
    Q_INVOKABLE void goBack();

    /** Asks how the match stands, and shows that. Without an answer the player is led to the menu. */
    Routine enter();
    void onTournamentFinished() { leave("board_tournament_end"); }

signals:
    void entered();
    void boardChanged();
    void eyeModeChanged();

protected:
    void start() override;

private:
    bool fillGameData();
    Routine introduceEyeMode();
    void toggleEyeMode();
    void showBoard(int index);
    Routine leave(QString message);

    PlayerHandler* const m_players;
    RollController* const m_roll;
    Snakes::Game m_currentGame;
    std::vector<Snakes::Board> m_boards;
    int m_current = 0;
    bool m_eyeModeActive = false;
    bool m_introducing = false;
    bool m_leaving = false;
    QVariantList m_links, m_prizes, m_cells;
    QDateTime m_endTime;
};
