#pragma once

#include "base_user_game.h"

struct RoundPlayed;
struct UserNormalGame;

/**
 * An online game, in which both players take their turns whenever they like. The server rolls, keeps both score sheets
 * and decides the end.
 */
class NormalUserGame : public BaseUserGame {
    Q_OBJECT

public:
    NormalUserGame(Game& game, const UserNormalGame& record, const UserProfileData& opponent);

    void init() override;
    void rollDice(int heldDice) override;
    void extraRollDice(int heldDice) override;
    void resetRound() override;
    void playRound(int ruleIndex, const RuleScore& score) override;

private:
    void onRoundPlayed(const RoundPlayed& played);
    void onExpiredViewed(const RoundPlayed& played);

    NormalGameType m_type;
    int m_expirationPenalty;
};
