#pragma once

#include "battle_pass_data.h"
#include "link/command.h"

struct ClaimedTierReward {
    int tierId = -1;
    bool isPremium = false;

    template <class Fields> void fields(Fields& field)
    {
        field(required("tierId"), tierId);
        field(required("isPremium"), isPremium);
    }
};

struct SpunLuckyWheel {
    ServerObjectMap reward;
    qint64 lastSpin = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("reward"), reward);
        field(required("lucky_wheel_last_spin"), lastSpin);
    }
};

/** What the game asks of the battle pass. Progress that a reply brings goes to the `BattlePassManager`. */
class BattlePassRequestHandler {
public:
    explicit BattlePassRequestHandler(Game& game)
        : m_game(game)
    {
    }

    Outcome<Answer<>> getBattlePass(); ///< the home data bring the season unasked
    /** After the end of a season its reply has the `LeftOutPrizes` in place of the progress. */
    Outcome<Answer<>> getUserBattlePass();
    Outcome<Answer<ClaimedTierReward>> claimTierReward(int tierId, bool isPremium);
    Outcome<Answer<SpunLuckyWheel>> spinLuckyWheel(int wheelId);
    Outcome<Answer<>> claimAllRewards(int battlePassId);

    /** Tells the player of a refusal, or of an answer without use; of a lost request they have been told. */
    void explain(const RequestEnd& failure);

private:
    Game& m_game;
};
