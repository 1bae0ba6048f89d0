#include "install_journey.h"

#include "server/core/configuration.h"
#include "server/core/server.h"
#include "server/hubs/tournaments/fake_tournament.h"

namespace {

struct ClaimedTiers {
    static constexpr auto key = "journey";

    std::vector<int> ids;

    template <class Fields> void fields(Fields& field) { field("ids", ids); }
};

}

/** New users whom the onboarding leads have tournaments of their own on the way. */
static ServerObjectArray tiersFor(const PlayerRecord& player)
{
    static const ServerObjectMap file = serverFile("journey/tiers");
    ServerObjectArray tiers;
    if (FakeTournament(player).wasOffered()) tiers = file.get<ServerObjectArray>("new_users");
    for (const ServerObjectMap& tier : file.get<ServerObjectArray>("journey").maps())
        tiers.add(tier);
    return tiers;
}

static std::vector<qint32> claimUpTo(PlayerRecord& player, int level, bool pays)
{
    auto claimed = player.load<ClaimedTiers>();
    std::vector<qint32> unlocked;
    for (const ServerObjectMap& tier : tiersFor(player).maps()) {
        const int id = tier.get<qint32>("id");
        if (tier.get<qint32>("unlock_level_id") > level || std::ranges::count(claimed.ids, id)) continue;
        if (pays) player.grantAll(readEach<ServerReward>(tier, "rewards"));
        claimed.ids.push_back(id);
        unlocked.push_back(id);
    }
    player.save(claimed);
    return unlocked;
}

static ServerObjectMap claimTiers(Player& asking, const ServerObjectMap& request)
{
    PlayerRecord player(asking);
    const int level = std::min(player.level(), request.get<qint32>("user_level"));
    return ServerObjectMap().put("unlocked_tiers", claimUpTo(player, level, true));
}

void installJourney(Server& server)
{
    server.options.addHelp(
        "The journey is the blue bar of the home page; level 3 brings its first tier. The veteran's is over.");
    server.handler("Journey").underItsName().on("ClaimTiers", claimTiers);
    server.userData.add([](PlayerRecord& player) { return ServerObjectMap().put("journey", tiersFor(player)); });
    server.homeData.add([](PlayerRecord& player) {
        ServerObjectArray claims;
        for (int id : player.load<ClaimedTiers>().ids)
            claims.add(ServerObjectMap().put("id", id).put("tier_id", id));
        return ServerObjectMap().put("user_journey", claims);
    });
    server.forVeteran("journey", [](PlayerRecord& veteran) { claimUpTo(veteran, std::numeric_limits<int>::max(), false); });
}
