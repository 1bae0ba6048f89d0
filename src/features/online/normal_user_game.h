#pragma once

#include "match/match_result.h"
#include "match/server_rolled_game.h"
#include "normal_games.h"

struct GameEnd;

/**
 * An online game, in which both players take their turns whenever they like. The server rolls, keeps both score sheets
 * and decides the end. Each time it tells of the game, a new one of these takes the place of the old.
 */
class NormalUserGame : public ServerRolledGame {
    Q_OBJECT

public:
    /** `before` is the same game as it is on the screen, if it is: a move that was seen there isn't replayed. */
    NormalUserGame(
        Game& game, const UserNormalGame& record, const UserProfileData& opponent, const NormalUserGame* before = nullptr);

    void init() override;
    void playRound(int ruleIndex, const RuleScore& score) override { play(ruleIndex, score.sent); }

private:
    void refresh() override;
    void passTurn(double delay);
    Routine play(int ruleIndex, int score);
    void followList();
    Routine findTheEnd(RequestEnd lost);
    GameEnd endOnTheSheets() const; ///< for when the server's word of it is lost
    Routine finishGame();
    Routine viewExpired();
    void onFinished(const GameEnd& end);
    void onExpired(const GameEnd& end);
    void showEnd(double delay, MatchResult::End end);
    QString name() const { return nameOf(m_record.gameType); } ///< for analytics

    const UserNormalGame m_record;
    const NormalGameData m_terms;
    std::optional<OpponentMove> m_unseenMove;
};
