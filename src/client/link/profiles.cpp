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

Outcome<Answer<ProfileAnswer>> getProfileInfo(Game& game, int userId)
{
    return ask(game, generalCommand, ServerObjectMap().put("user_id", userId));
}
