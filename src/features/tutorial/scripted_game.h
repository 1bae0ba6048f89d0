#pragma once

#include "lessons.h"
#include "match/base_user_game.h"

/** The match on the screen during a lesson: its dice are given, and it allows only what the lesson is about. */
class ScriptedGame : public BaseUserGame {
    Q_OBJECT

public:
    ScriptedGame(Game& game, int lesson);

    QString nextDice; ///< of the next roll

    bool isShown() const { return m_shown; }
    void beginTurn();
    void limit(const TurnLimits& limits);
    void clearTurn() { limit({ .canRoll = false, .dice = 0, .canRelease = false, .rule = -1 }); }
    void playOpponent(Rules rule, const QString& dice);
    bool hasPlayed(Rules rule) const { return !playerSheet->canPlay(indexOf(rule)); }
    bool hasOpponentPlayed(Rules rule) const { return !opponentSheet->canPlay(indexOf(rule)); }

    void init() override { m_shown = true; }
    void rollDice(int heldDice) override;
    void extraRollDice(int, int) override { }
    void resetRound(int) override { }
    void playRound(int ruleIndex, const RuleScore& score) override;
    bool holdsBack() override;

signals:
    void leaving(); ///< the player wants to

private:
    bool m_shown = false;
};
