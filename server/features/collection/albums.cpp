/*
 * Tells the game's albums, sets and masters, tells which of them a given player has, and rewards
 * completed sets and albums. mastersOf yields the ids a player owns and missingOf counts what a
 * group still lacks; album counts and rewards rest on these two. Rewards start from the
 * RewardGranted event rather than from a request, and rely on the new master being already counted
 * in the player's collection when the event arrives.
 */
#include "owned.h"

#include "server/core/events.h"
#include "server/core/server.h"
#include "server/core/waiting_rewards.h"
#include "server/hubs/masters/masters.h"

std::set<int> mastersOf(const PlayerRecord& player)
{
    return ownedBy(player, "diceMaster", int(ServerMaster::all().size()));
}

// The member pointer selects the grouping, setId or albumId. Zero means complete, which a group
// without masters is as well.
static int missingOf(const std::set<int>& owned, int ServerMaster::* group, int id)
{
    return int(std::ranges::count_if(
        ServerMaster::where(group, id), [&](const auto& master) { return !owned.contains(master.id); }));
}

int fullAlbumsOf(const PlayerRecord& player)
{
    const std::set<int> owned = mastersOf(player);
    const auto isFull = [&](const ServerAlbum& album) { return missingOf(owned, &ServerMaster::albumId, album.id) == 0; };
    return int(std::ranges::count_if(ServerAlbum::all(), isFull));
}

static ServerObjectMap allAlbums(Player& player, const ServerObjectMap&)
{
    constexpr int season = 30 * 86400; // seconds
    ServerObjectMap reply = ServerObjectMap().put("hasCompleted", false);
    ServerObjectArray albums;
    std::vector<ServerMaster> general;
    for (const ServerAlbum& album : ServerAlbum::all()) {
        const auto masters = ServerMaster::where(&ServerMaster::albumId, album.id);
        const ServerObjectMap head = album.ownHead();
        // The first master's source decides for the whole album, so an album must have at least
        // one master and should not mix sources.
        if (masters.at(0).source() == "DiceWorld") {
            reply.put("diceWorldAlbum", head).put("diceWorldMasters", write(masters));
            // Seasons are counted from the epoch, not from a stored start. 100 seconds into a
            // season the timer shows 2591900; at the turn it jumps back to the full 2592000 and is
            // not seen at 0.
            reply.put("diceWorldAlbumTimer", season - int(player.server().now() / 1000 % season));
        } else {
            albums.add(head);
            std::ranges::copy(masters, std::back_inserter(general));
        }
    }
    return reply.put("generalAlbums", albums).put("generalDiceMasters", write(general));
}

static ServerObjectMap masterSets(Player&, const ServerObjectMap& request)
{
    ServerObjectArray sets;
    // A set is told whenever its id differs from that of the master before, so masters of one set
    // must stand together: set ids 4, 4, 5 give two sets, but 4, 5, 4 would give three.
    for (int last = -1;
        const ServerMaster& master : ServerMaster::where(&ServerMaster::albumId, request.get<qint32>("album_id")))
        if (std::exchange(last, master.setId) != master.setId) sets.add(master.set());
    return ServerObjectMap().put("setsList", sets);
}

static ServerObjectMap userMasterCollection(Player& player, const ServerObjectMap& request)
{
    const int other = request.get<qint32>("other_user_id");
    const std::set<int> owned = mastersOf(player.server().record(other));
    std::vector<ServerMaster> masters = ServerMaster::all();
    std::erase_if(masters, [&](const ServerMaster& master) { return !owned.contains(master.id); });
    ServerObjectMap reply = ServerObjectMap().put("other_user_id", other);
    // With no masters the list is left out of the reply altogether, not sent empty.
    return masters.empty() ? reply : reply.put("master_list", write(masters));
}

static ServerObjectMap userAlbumCollection(Player& player, const ServerObjectMap& request)
{
    const int other = request.get<qint32>("other_user_id");
    const std::set<int> owned = mastersOf(player.server().record(other));
    ServerObjectArray albums;
    for (const ServerAlbum& album : ServerAlbum::all()) {
        ServerObjectMap head = album.head();
        // Owned is the album's size less what is missing: 9 masters with 5 missing give 4. This
        // needs dice_master_count to agree with the number of masters in the album.
        const qint64 count = head.get<qint32>("dice_master_count") - missingOf(owned, &ServerMaster::albumId, album.id);
        if (count > 0) albums.add(head.put("album_id", album.id).put("user_album_master_count", count));
    }
    ServerObjectMap reply = ServerObjectMap().put("other_user_id", other);
    return albums.isEmpty() ? reply : reply.put("album_list", albums);
}

/** A set or an album that a new master completes earns its reward. A second copy completes nothing. */
static void rewardCompletion(const PlayerRecord& player, int masterId)
{
    const auto masters = ServerMaster::where(&ServerMaster::id, masterId);
    // The count already includes the copy just granted, so exactly 1 means it is the first.
    if (masters.empty() || player.collection("diceMaster")[masterId] != 1) return;
    const ServerMaster& master = masters.front();
    // Dereferenced unchecked: the album of each master must exist.
    const ServerAlbum& album = *std::ranges::find(ServerAlbum::all(), master.albumId, &ServerAlbum::id);
    const std::set<int> owned = mastersOf(player);
    WaitingRewards waiting(player);
    // One master can complete its set and its album at once, and then both rewards are added.
    if (missingOf(owned, &ServerMaster::setId, master.setId) == 0)
        waiting.add(
            "MasterSetReward", QString::number(album.id), rewardsIn(master.set().get<ServerObjectMap>("new_rewards")));
    if (missingOf(owned, &ServerMaster::albumId, album.id) == 0)
        waiting.add("AlbumReward", QString::number(album.id), rewardsIn(album.rewards));
}

void installAlbums(Server& server)
{
    server.handler("DiceMaster")
        .on("GetAlbums", allAlbums)
        .on("GetDiceMasters",
            [](Player&, const ServerObjectMap&) { return ServerObjectMap().put("list", write(ServerMaster::all())); })
        .on("GetDiceMasterSets", masterSets);
    server.handler("Statistics")
        .on("GetUserMasterCollection", userMasterCollection)
        .on("GetUserAlbumCollection", userAlbumCollection);
    server.on<RewardGranted>([&server](RewardGranted& granted) {
        if (granted.reward.resource == "diceMaster") rewardCompletion(server.record(granted.player), granted.reward.value);
    });
}
