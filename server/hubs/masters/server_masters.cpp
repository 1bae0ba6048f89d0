/*
 * Works out the dice masters from the number of albums, nine to each, and writes the maps with
 * which replies describe a master, its set and its place in the album. Album ids have to run from
 * 1 in file order, because ServerAlbum::of() finds an album by its position.
 */
#include "server_masters.h"

#include "server/core/configuration.h"

const std::vector<ServerAlbum>& ServerAlbum::all()
{
    static const auto albums = readEach<ServerAlbum>(serverFile("masters/albums"), "albums");
    return albums;
}

const std::vector<ServerMaster>& ServerMaster::all()
{
    static const auto masters = [] {
        std::vector<ServerMaster> masters;
        // Index 13, for example, becomes master 14 of set 5 in album 2, with 2 stars.
        for (int index = 0; index < 9 * int(ServerAlbum::all().size()); ++index)
            masters.push_back({ index + 1, index / 3 + 1, index / 9 + 1, index % 3 + 1 });
        return masters;
    }();
    return masters;
}

std::vector<ServerMaster> ServerMaster::where(int ServerMaster::*group, int id)
{
    std::vector<ServerMaster> found;
    std::ranges::copy_if(all(), std::back_inserter(found), [=](const ServerMaster& master) { return master.*group == id; });
    return found;
}

ServerObjectMap masterSetOf(const ServerMaster& master)
{
    return ServerObjectMap()
        .put("id", master.setId)
        .put("source", "master_chest")
        .put("new_rewards", ServerAlbum::of(master).setRewards);
}

ServerObjectMap newMasterOf(const PlayerRecord& player, const ServerMaster& master)
{
    int collected = 0, total = 0;
    for (const ServerMaster& other : ServerMaster::where(&ServerMaster::albumId, master.albumId)) {
        total += other.stars;
        // The master itself counts even if the player's record lacks it, so the result is the same
        // before and after the grant.
        if (other.id == master.id || player.has("diceMaster", other.id)) collected += other.stars;
    }
    return ServerObjectMap()
        .put("id", master.id)
        .put("albumID", master.albumId)
        .put("collectedStars", collected)
        .put("totalStars", total)
        .put("masterSet", masterSetOf(master))
        .put("setMasters", write(ServerMaster::where(&ServerMaster::setId, master.setId)));
}
