#pragma once

#include "data/user_game_data.h"
#include "level_mode.h"
#include "link/command.h"
#include "match/base_user_game.h"
#include "match/piggy_outcome.h"
#include "rules/modified_sheet.h"
#include "rules/round_data.h"

/** The answer to a played category. */
struct LevelRoundPlayed {
    TournamentType type = TournamentType::None;
    bool finished = false;
    std::vector<int> bubblePopResult;

    // Of a master's level
    QString aiRoll; ///< "8;22333"
    int aiRuleScore = 0;
    bool aiExtraQuorvo = false;
    std::vector<int> bubblePopResultAi;
    std::optional<int> score, opponentScore;

    // At the end
    QString result;
    int level = 0;
    int tickets = -1;
    ServerObjectMap rewards;
    std::optional<PiggyCurrent> piggy;

    bool passed() const { return result == "win" || result == "draw"; }

    template <class Fields> void fields(Fields& field)
    {
        field(required("tournamentID"), type);
        field(required("finished"), finished);
        field("bubble_pop_result", bubblePopResult);
        field("ai_roll", aiRoll);
        field("ai_rule_score", aiRuleScore);
        field("ai_extra_quorvo", aiExtraQuorvo);
        field("bubble_pop_result_ai", bubblePopResultAi);
        field("score", score);
        field("opp_score", opponentScore);
        if (!finished) return;
        field(required("result"), result);
        field("level", level);
        field("tickets", tickets);
        field("new_rewards", rewards);
        field("piggy_current", piggy);
    }
};

/**
 * A level's match. The device rolls, and keeps the turn over a restart; the server hears only of plays and of paid help.
 *
 * What it is played against is a `traits.standIn`, which its kind sets together with the `opponentSheet`.
 */
class LevelGame : public BaseUserGame {
    Q_OBJECT

public:
    void init() override { emit turnBegan(); }
    void rollDice(int heldDice) override;
    void extraRollDice(int heldDice, int price) override;
    void resetRound(int price) override;
    void playRound(int ruleIndex, const RuleScore& score) override { play(ruleIndex, score.sent); }

protected:
    LevelGame(Game& game, const LevelMode& mode, const UserThresholdGame& record, const GameBoard& board);

    /** Of the two lists in a record's text: 0 is the player's. */
    static RuleModifiers modifiersOfSide(const UserThresholdGame& record, int side);
    /** The play has counted, and the match goes on. */
    virtual void onRoundPlayedRecieved(const LevelRoundPlayed&) { emit turnBegan(); }
    /** Before the result: gives the scene that follows it. */
    virtual QString onEnd() { return m_mode.name(); }
    virtual bool hasRematch() const { return false; } ///< otherwise a lost level is simply played again

private:
    Routine play(int ruleIndex, int score);
    void showEnd(const LevelRoundPlayed& played);
    void playAgain(int ticketsLeft);
    void keepRound();
    ServerObjectMap keys() const { return m_mode.keys().put("id", id); }
    Price inGems(int price) const;
    QString roundKey() const;

    const LevelMode m_mode;
    const int m_level;
    const std::shared_ptr<ModifiedSheet> m_sheet;
    RoundData m_roundData;
};
