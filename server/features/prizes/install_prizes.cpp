#include "install_prizes.h"

#include "server/core/server.h"
#include "server/core/waiting_rewards.h"

static ServerObjectMap collectUserReward(Player& player, const ServerObjectMap& request)
{
    const auto reward = WaitingRewards(PlayerRecord(player)).collect(request.get<qint32>("reward_id"));
    if (!reward) return refuse("reward_not_found");
    return accept().put("reward_type", reward->type).put("title", reward->title).put("new_rewards", reward->rewards);
}

static ServerObjectMap userPendingRewards(Player& player, const ServerObjectMap&)
{
    return ServerObjectMap().put("rewards_array", write(WaitingRewards(PlayerRecord(player)).all()));
}

void installPrizes(Server& server)
{
    server.options.addHelp("What waits for a player is on the Rewards tab. The veteran has a gift there.");
    server.handler("PlayerData").on("CollectUserReward", collectUserReward);
    server.handler("User").on("GetUserPendingRewards", userPendingRewards);
    server.forVeteran("prizes", [](PlayerRecord& veteran) {
        WaitingRewards(veteran).add("General", "comeback_gift", { { "gem", 100 }, { "ticket", 3 }, { "silverChest", 1 } });
    });
}
