#pragma once

#include "engine/component.h"

#include "data/game_data.h"
#include "data/user_profile_data.h"
#include "match_result.h"
#include "rules/normal_game.h"
#include "rules/round.h"
#include "rules/score_sheet.h"

/**
 * One running match. Whatever its kind, the screen knows it only as this.
 *
 * A kind fills in what it has been told when the match was opened, turns the player's actions into its requests, and tells
 * what came of them. When the server sees the match otherwise and refuses, the kind asks for it anew: it is then opened as
 * the server knows it. It shows nothing and waits for nothing.
 */
class BaseUserGame : public Component {
    Q_OBJECT

public:
    int id = -1;
    GameData gameData; ///< what it is played for, and what help costs
    GameBoard board;
    QString name; ///< for analytics
    UserProfileData opponent; ///< its id is -1 as long as there is none

    // As the server told them when the match was opened
    std::vector<int> playerScores, opponentScores; ///< see `ScoreSheet`
    int opponentLastRule = -1; ///< the index of the category that the opponent has played last
    QString opponentLastRoll; ///< and the dice: "33516"
    GameTurn gameTurn = GameTurn::PreMatch;
    bool expired = false;

    Round currentRound; ///< the server's word on the player's turn, always the last one

    bool isMyTurn() const { return gameTurn == GameTurn::Started || gameTurn == GameTurn::Mine; }
    bool isOver() const { return expired || gameTurn == GameTurn::Finished; }
    bool isNew() const { return !hasPlayed(playerScores); } ///< to the player
    /** The opponent has played since the player was here last. */
    bool shouldShowLastRoll() const { return (isOver() || isMyTurn()) && opponentLastRule >= 0; }
    /** Under which the device remembers things about this match: "game_Normal_id_42". */
    QString uniqueGameLabel() const;

    /** The match is on the screen. */
    virtual void init() = 0;
    virtual void rollDice(int heldDice) = 0; ///< a mask with one bit for each
    virtual void extraRollDice(int heldDice) = 0;
    virtual void resetRound() = 0;
    virtual void playRound(int ruleIndex, const RuleScore& score) = 0;

signals:
    void roundReceived(); ///< after a roll or a reset
    void notEnoughGem(); ///< for the roll or the reset, which hasn't taken place
    void turnPassed(); ///< the play has arrived, and the opponent is next
    void ended(const MatchResult::End& end);

protected:
    using Component::Component;
    static bool hasPlayed(const std::vector<int>& scores);
};
