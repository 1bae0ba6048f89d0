#include "install_journey.h"

#include "server/core/configuration.h"
#include "server/core/events.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/core/waiting_rewards.h"
#include "server/core/words.h"
#include "server/hubs/tournaments/fake_tournament.h"

namespace {

struct ClaimedTiers {
    static constexpr auto key = "journey";

    std::vector<int> ids;

    template <class Fields> void fields(Fields& field) { field("ids", ids); }
};

}

static constexpr int jungleTemple = 20; // among the "features"

static const ServerObjectMap& journeyFile()
{
    static const ServerObjectMap file = serverFile("journey/tiers");
    return file;
}

/** New users whom the onboarding leads have tournaments of their own on the way. */
static ServerObjectArray tiersFor(const PlayerRecord& player)
{
    ServerObjectArray tiers;
    if (FakeTournament(player).wasOffered()) tiers = journeyFile().get<ServerObjectArray>("new_users");
    for (ServerObjectMap tier : journeyFile().get<ServerObjectArray>("journey").maps()) {
        // Its prize is sent by post, in one country only, and nobody else gets to see it
        if (tier.get<qint32>("feature_id") == jungleTemple && languageOf(player) != "Local") tier.put("feature_id", 0);
        tiers.add(tier);
    }
    return tiers;
}

/** The tiers up to a level that the player hadn't claimed. */
static std::vector<ServerObjectMap> claimUpTo(PlayerRecord& player, const ServerObjectArray& tiers, int level)
{
    auto claimed = player.load<ClaimedTiers>();
    std::vector<ServerObjectMap> unlocked;
    for (const ServerObjectMap& tier : tiers.maps()) {
        const int id = tier.get<qint32>("id");
        if (tier.get<qint32>("unlock_level_id") > level || std::ranges::count(claimed.ids, id)) continue;
        claimed.ids.push_back(id);
        unlocked.push_back(tier);
    }
    if (!unlocked.empty()) player.save(claimed);
    return unlocked;
}

static ServerObjectMap claimTiers(Player& asking, const ServerObjectMap& request)
{
    PlayerRecord player(asking);
    const int level = std::min(player.level(), request.get<qint32>("user_level"));
    std::vector<qint32> ids;
    for (const ServerObjectMap& tier : claimUpTo(player, tiersFor(player), level)) {
        player.grantAll(readEach<ServerReward>(tier, "rewards"));
        ids.push_back(tier.get<qint32>("id"));
    }
    return ServerObjectMap().put("unlocked_tiers", ids);
}

/** The game gives the journey's place to the battle pass once its last tier is claimed: further prizes wait elsewhere. */
static void rewardLaterLevels(PlayerRecord player)
{
    for (const ServerObjectMap& tier : claimUpTo(player, journeyFile().get<ServerObjectArray>("afterwards"), player.level()))
        WaitingRewards(player).add("General", "level_prize", readEach<ServerReward>(tier, "rewards"));
}

void installJourney(Server& server)
{
    server.options.addHelp(
        "The journey is the blue bar of the home page. Level 3 brings its first tier and level 14 its last, which opens the "
        "battle pass; the prizes of later levels wait on the Rewards tab. The veteran's is over.");
    server.handler("Journey").underItsName().on("ClaimTiers", claimTiers);
    server.userData.add([](PlayerRecord& player) { return ServerObjectMap().put("journey", tiersFor(player)); });
    server.homeData.add([](PlayerRecord& player) {
        const auto claimed = player.load<ClaimedTiers>().ids;
        ServerObjectArray claims;
        for (const ServerObjectMap& tier : tiersFor(player).maps())
            if (const int id = tier.get<qint32>("id"); std::ranges::count(claimed, id))
                claims.add(ServerObjectMap().put("id", id).put("tier_id", id));
        return ServerObjectMap().put("user_journey", claims);
    });
    server.on<RewardGranted>([&server](RewardGranted& granted) {
        if (granted.reward.resource == "exp" && !ScriptedPlayer::find(granted.player))
            rewardLaterLevels(server.record(granted.player));
    });
    server.forVeteran("journey", [](PlayerRecord& veteran) {
        for (const char* part : { "new_users", "journey", "afterwards" })
            claimUpTo(veteran, journeyFile().get<ServerObjectArray>(part), veteran.level());
    });
}
