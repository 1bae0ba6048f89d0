#pragma once

#include "data/reward_data.h"
#include "data/server_variables.h"
#include "engine/game.h"
#include "wire/fields.h"

struct ReferralRewardData {
    int count = 0; ///< of claimed friends at which it is paid
    QString type;
    int amount = 0;

    /** None, when the game doesn't know the type. */
    RewardData reward() const { return RewardData::newFrom(type, amount).value_or(RewardData()); }

    template <class Fields> void fields(Fields& field)
    {
        field("count", count);
        field(required("reward_type"), type);
        field(required("reward_amount"), amount);
    }
};

/** First the reward for being invited, then the inviter's thresholds, rising. */
struct ReferralRewards {
    std::vector<ReferralRewardData> entries;

    template <class Fields> void fields(Fields& field) { field(required("inviteFriendsRewards"), entries); }
};

/** The reply to a claim of either side. */
struct ReferralClaim {
    std::optional<ReferralRewardData> reward;

    template <class Fields> void fields(Fields& field) { field("reward", reward); }
};

/** The level from which an invited player counts. */
inline int inviteeLevel(Game& game)
{
    return game.the<ServerVariables>().getValue("inv_invitee_level", 0);
}
