#pragma once

#include "deck_grid_game_manager.h"
#include "deck_grid_request_handler.h"

/** A game on the deck grid: the turn goes on until a card earns nothing or the last one is played. */
class DeckGridUserGame : public SoloGame {
    Q_OBJECT

public:
    DeckGridUserGame(Game& game, const DeckGridGameData& grid, const DeckGridStart& start);

    void init() override;
    void playRound(int ruleIndex, const RuleScore& score) override { play(ruleIndex, score); }

protected:
    void refresh() override;
    Routine surrender() override { return exitGame(true); }

private:
    std::shared_ptr<DeckSheet> sheetOf(const DeckGridNextGoalData& goal) const;
    Routine play(int ruleIndex, RuleScore score);
    Routine zeroPlayed();
    Routine continueGame();
    Routine exitGame(bool isSurrender);
    void finishGame(const DeckGridFinishGameData& told, bool tournamentFinished, double delay);

    const std::shared_ptr<DeckSheet> m_sheet;
    int m_reviveCount;
};
