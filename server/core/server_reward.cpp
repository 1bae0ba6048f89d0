#include "server_reward.h"

#include "avatar_parts.h"
#include "configuration.h"

/** Titles, and what older records call them where that differs. */
static constexpr std::pair<const char*, const char*> olderNames[] = {
    { "diceToken", "dice_token" },
    { "prizeRoadTicket", "PrizeRoadTicket" },
    { "diceWorldTicket", "DiceWorldTicket" },
    { "ticket", "tournamentTicket" },
    { "goldenTicket", "golden_ticket" },
    { "velmoraCoin", "VelmoraCoin" },
    { "diceCover", "DiceCover" },
    { "diceMaster", "DiceMaster" },
    { "silverChest", "chest1" },
    { "goldChest", "chest2" },
    { "rubyChest", "chest3" },
};

const ServerResource* ServerResource::find(const QString& title)
{
    static const auto catalogue = readEach<ServerResource>(configuration(), "resources");
    const auto found = std::ranges::find(catalogue, title, &ServerResource::title);
    return found == catalogue.end() ? nullptr : &*found;
}

ServerReward ServerReward::named(const QString& name, int value)
{
    if (name == "chest") return named(name + QString::number(value), 1);
    for (const auto& [title, older] : olderNames)
        if (name == older) return { title, value };
    for (const ServerAvatarPart& part : ServerAvatarPart::all())
        if (part.type == name && part.number == value) return { "avatar", part.id };
    return { name, value };
}

std::pair<QString, int> ServerReward::older() const
{
    for (const auto& [title, older] : olderNames)
        if (resource == title) return { older, value };
    for (const ServerAvatarPart& part : ServerAvatarPart::all())
        if (resource == "avatar" && part.id == value) return { part.type, part.number };
    return { resource, value };
}

ServerObjectMap rewardObject(const ServerRewards& rewards)
{
    ServerObjectMap object;
    for (const auto& [title, value] : rewards) {
        const ServerResource* resource = ServerResource::find(title);
        if (resource && resource->type == ServerResource::Type::collectable && object.has(title))
            qFatal("A reward object has no room for a second %s", qPrintable(title));
        object.put(title, object.get<qint32>(title) + value);
    }
    return object;
}

ServerRewards rewardsIn(const ServerObjectMap& rewardObject)
{
    ServerRewards rewards;
    for (const QString& name : rewardObject.keys())
        rewards.push_back(ServerReward::named(name, rewardObject.get<qint32>(name)));
    return rewards;
}
