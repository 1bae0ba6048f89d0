#include "install_levelup.h"

#include "server/core/levels.h"
#include "server/core/server.h"

static ServerObjectMap collectLevelReward(Player& player, const ServerObjectMap&)
{
    PlayerRecord record(player);
    const int level = record.setting("LevelUp", "collected").value_or("1").toInt() + 1;
    if (level > record.level()) return refuse("no_level_reward");
    record.grant({ "gem", rewardFor(level) });
    return ServerObjectMap().put("collected_level_reward", record.set("LevelUp", "collected", QString::number(level)));
}

void installLevelup(Server& server)
{
    server.handler("User").on("CollectLevelReward", collectLevelReward);
}
