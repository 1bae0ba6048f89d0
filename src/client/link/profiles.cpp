#include "profiles.h"

#include "data/profile_cache.h"
#include "engine/game.h"

static void bookProfile(Game& game, const ProfileAnswer& answer, const ServerObjectMap&)
{
    game.the<ProfileCache>().cacheUser(answer.info);
}

static const Command<ProfileAnswer> generalCommand {
    { .handler = "Statistics", .name = "General", .test = ErrorTest::NoTest }, bookProfile
};
static const Command<> expLeaderboardCommand {
    { .handler = "Statistics", .name = "ExpLeaderboard", .test = ErrorTest::NoTest, .wait = Wait::Block },
};
static const Command<> weeklyLeaderboardCommand {
    { .handler = "Statistics",
        .name = "WeeklyLeaderboard",
        .test = ErrorTest::NoTest,
        .sendsUserId = true,
        .wait = Wait::Block },
};

Outcome<Answer<ProfileAnswer>> getProfileInfo(Game& game, int userId)
{
    return ask(game, generalCommand, ServerObjectMap().put("user_id", userId));
}

Outcome<Answer<>> getExpLeaderboard(Game& game)
{
    return ask(game, expLeaderboardCommand);
}

Outcome<Answer<>> getWeeklyLeaderboard(Game& game)
{
    return ask(game, weeklyLeaderboardCommand);
}
