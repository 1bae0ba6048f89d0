#include "leaderboard_type.h"

#include "link/command.h"
#include "wire/names.h"

static const Command<> leaderboardBundleCommand {
    { .handler = "ShopBundleHandler", .name = "RequestActiveLeaderboardBundle", .answered = false },
};

void requestActiveLeaderboardBundle(Game& game, int rank, LeaderboardType type)
{
    ask(game, leaderboardBundleCommand, ServerObjectMap().put("rank", rank).put("lb_type", nameOf(type)));
}
