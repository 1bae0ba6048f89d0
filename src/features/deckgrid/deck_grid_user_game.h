#pragma once

#include "deck_grid_game_manager.h"
#include "deck_grid_request_handler.h"
#include "match/server_rolled_game.h"

/** A game on the deck grid. It is always the player's turn, until a card earns nothing or the last one is played. */
class DeckGridUserGame : public ServerRolledGame {
    Q_OBJECT

public:
    DeckGridUserGame(Game& game, const DeckGridGameData& grid, const DeckGridStart& start);

    void init() override;
    void playRound(int ruleIndex, const RuleScore& score) override { play(ruleIndex, score); }

protected:
    void refresh() override;

private:
    std::shared_ptr<DeckSheet> sheetOf(const DeckGridNextGoalData& goal) const;
    Routine play(int ruleIndex, RuleScore score);
    Routine updateUserGoal(std::optional<DeckGridNextGoalData> goal, bool isLast);
    Routine zeroPlayed();
    Routine continueGame();
    Routine exitGame(bool isSurrender);
    void finishGame(const DeckGridFinishGameData& finish, bool tournamentFinished, double delay);

    const DeckGridGameData m_grid;
    const std::shared_ptr<DeckSheet> m_sheet;
    int m_reviveCount;
    int m_goalScore; ///< of the rival whom the server has named last; the screen shows that one a little later
};
