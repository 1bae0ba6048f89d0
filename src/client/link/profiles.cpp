#include "profiles.h"

#include "data/profile_cache.h"
#include "service.h"

Profiles::Profiles(Game& game)
    : Component(game)
{
    the<Service>().on("General", [this](const ServerObjectMap& reply) {
        const auto profile = read<UserInfoData>(reply.get<ServerObjectMap>("info"));
        if (!profile) return;
        the<ProfileCache>().cacheUser(*profile);
        emit profileReceived(*profile);
    });
}

void Profiles::getProfileInfo(int userId)
{
    the<Service>().send("Statistics", "General", ServerObjectMap().put("user_id", userId));
}
