#include "profiles.h"

#include "data/profile_cache.h"
#include "service.h"

Profiles::Profiles(Game& game)
    : Component(game)
{
    auto& service = the<Service>();
    service.on("General", [this](const ServerObjectMap& reply) {
        const auto profile = read<UserInfoData>(reply.get<ServerObjectMap>("info"));
        if (!profile) return;
        the<ProfileCache>().cacheUser(*profile);
        emit profileReceived(*profile);
    });
    service.on("Stats", [this](const ServerObjectMap& reply) {
        if (const auto stats = read<userStatsClass>(reply)) emit statsReceived(*stats);
    });
    service.on("Collection", [this](const ServerObjectMap& reply) {
        if (const auto collection = read<CollectionStatClass>(reply)) emit collectionReceived(*collection);
    });
}

void Profiles::ask(const QString& command, int userId)
{
    the<Service>().send("Statistics", command, ServerObjectMap().put("user_id", userId));
}
