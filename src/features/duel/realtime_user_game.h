#pragma once

#include "duel_sheet.h"
#include "match/base_user_game.h"
#include "match/match_result.h"
#include "match/table_choice.h"
#include "realtime_game_request_handler.h"

class TurnClock;

/**
 * A live duel. Nothing in it waits for the server: a roll is drawn ahead, a play stands at once, and when a turn's time is
 * up it counts as missed. What the server says afterwards always wins.
 *
 * So there is the player's sheet as the server has confirmed it, to which the shown one returns, and the list of the rival's
 * misses that only this device's clock has seen.
 */
class RealtimeUserGame : public BaseUserGame {
    Q_OBJECT

public:
    RealtimeUserGame(Game& game, const std::shared_ptr<TableChoice>& choice, const RealtimeMatchFound& found);

    void init() override;
    void rollDice(int heldDice) override;
    void extraRollDice(int heldDice, int price) override;
    void resetRound(int price) override;
    void playRound(int ruleIndex, const RuleScore& score) override;
    bool isNextRollReady() const override { return m_roundData.nextRoll.has_value(); }
    bool holdsBack() override;

private:
    using Reply = RealtimeGameRequestHandler::Reply;

    void subscribe();
    void setRound(const RoundData& round);
    void nextRoundDataReceive(const QString& nextRoll);
    Routine takeBackIfRefused(Reply reply, RoundData before);

    void startTurn(bool playerTurn, double elapsed);
    void startTurnAfter(const RealtimePlayRoundResponse& turn, bool playerTurn);
    void roundPlayReceive(const RealtimePlayRoundResponse& turn, bool needFix);
    void rivalRoundPlayedReceive(const RealtimePlayRoundResponse& turn);
    void takeRivalTurn(const RealtimePlayRoundResponse& turn);
    void timeUp(double overrun);
    void showPlayer();
    void showRivalMove(int cell, const QString& dice);

    bool isLastRound() const;
    MatchResult::Side outOfTime() const;
    Routine askToGiveUp();
    void close(double wait = 0);
    void askForResult(double wait = 0);
    Routine fetchResult(double wait);
    void gameFinishReceive(const RealtimeGameResult& result);
    Routine handleGameResultDisplay(RealtimeGameResult result);

    RealtimeGameRequestHandler& m_handler;
    TurnClock& m_clock;
    const std::shared_ptr<TableChoice> m_choice;
    const bool m_isFirst;
    const int m_changeTurnDelay; ///< seconds between two turns
    RoundData m_roundData;
    int m_turns = 0; ///< that have begun here: tells whether a refusal is still about this one
    int m_openRoll = 0; ///< the turn of a roll that the server hasn't answered; 0: it has
    QString m_openDice; ///< which that roll has drawn

    DuelSheet m_confirmed;
    const std::shared_ptr<DuelSheet> m_player;
    bool m_playIsOpen = false; ///< the server hasn't answered it
    DuelSheet m_rival; ///< the screen gets a copy with each move
    std::vector<int> m_guessedMisses; ///< cells of the rival's

    bool m_closed = false; ///< no turn follows, for all that is known here
    bool m_gameFinishSent = false;
    bool m_mayHoldRewards = false; ///< holdings have come during the duel; the server gives its rewards before it tells them
    Routine m_fetching;
};
