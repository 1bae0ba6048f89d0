#include "install_prizes.h"

#include "server/core/events.h"
#include "server/core/server.h"
#include "server/core/waiting_rewards.h"

namespace {

struct ChestWins {
    static constexpr auto key = "chest_wins";
    int count = 0;

    template <class Fields> void fields(Fields& field) { field("count", count); }
};

}

/** Every second win that was played to its end brings a chest, and every tenth a golden one. */
static void rewardWinWithChest(PlayerRecord player, GameFinished& game)
{
    if (game.kind != GameKind::Online || game.result != "win" || !game.playedOut) return;
    const int wins = player.load<ChestWins>().count + 1;
    player.save(ChestWins { wins });
    if (wins % 2 == 0) game.rewards.push_back({ wins % 10 == 0 ? "goldChest" : "silverChest", 1 });
}

static ServerObjectMap collectUserReward(Player& player, const ServerObjectMap& request)
{
    const auto reward = WaitingRewards(PlayerRecord(player)).collect(request.get<qint32>("reward_id"));
    if (!reward) return refuse("reward_not_found");
    return accept().put("reward_type", reward->type).put("title", reward->title).put("new_rewards", reward->rewards);
}

static ServerObjectMap userPendingRewards(Player& player, const ServerObjectMap&)
{
    return ServerObjectMap().put("rewards_array", write(WaitingRewards(PlayerRecord(player)).listed()));
}

void installPrizes(Server& server)
{
    server.options.addHelp("What waits for a player is on the Rewards tab. The veteran has a gift there.");
    server.handler("PlayerData").on("CollectUserReward", collectUserReward);
    server.handler("User").on("GetUserPendingRewards", userPendingRewards);
    server.on<GameFinished>([&server](GameFinished& game) { rewardWinWithChest(server.record(game.player), game); });
    server.forVeteran("prizes", [](PlayerRecord& veteran) {
        WaitingRewards(veteran).add("General", "comeback_gift", { { "gem", 100 }, { "ticket", 3 }, { "silverChest", 1 } });
    });
}
