/*
 * Answers questions about dice masters and albums from one JSON file, read on first use and kept
 * in function-local statics, so a changed file shows only after a restart. Lookups by set or album
 * go through where(), which filters all() by the field its member pointer names. Sets have no type
 * of their own: masterSet() hands out their raw rows, which set(), source() and placeFor() build
 * on.
 */
#include "masters.h"

#include "server/core/configuration.h"

static ServerObjectMap masterSet(int id)
{
    static const auto sets = serverFile("masters/masters").get<ServerObjectArray>("sets").maps();
    for (const ServerObjectMap& set : sets)
        if (set.get<qint32>("id") == id) return set;
    // An id that no row has gives an empty map.
    return {};
}

const std::vector<ServerMaster>& ServerMaster::all()
{
    static const auto masters = readEach<ServerMaster>(serverFile("masters/masters"), "masters");
    return masters;
}

const std::vector<ServerAlbum>& ServerAlbum::all()
{
    static const auto albums = readEach<ServerAlbum>(serverFile("masters/masters"), "albums");
    return albums;
}

std::vector<ServerMaster> ServerMaster::where(int ServerMaster::* group, int id)
{
    std::vector<ServerMaster> found;
    std::ranges::copy_if(all(), std::back_inserter(found), [=](const ServerMaster& master) { return master.*group == id; });
    return found;
}

ServerObjectMap ServerMaster::set() const
{
    return masterSet(setId);
}

QString ServerMaster::source() const
{
    return masterSet(setId).get<QString>("source");
}

// Ownership is read from the player's record, so this master's own stars count as collected only
// once its grant is recorded there.
ServerObjectMap ServerMaster::placeFor(const PlayerRecord& player) const
{
    int collectedStars = 0, totalStars = 0;
    std::vector<ServerMaster> setMasters;
    for (const ServerMaster& other : all()) {
        if (other.albumId != albumId) continue;
        totalStars += other.stars;
        if (player.has("diceMaster", other.id)) collectedStars += other.stars;
        if (other.setId == setId) setMasters.push_back(other);
    }
    ServerObjectMap place;
    place.put("id", id).put("albumID", albumId).put("collectedStars", collectedStars).put("totalStars", totalStars);
    return place.put("masterSet", masterSet(setId)).put("setMasters", write(setMasters));
}

ServerObjectMap ServerAlbum::head() const
{
    return ServerObjectMap()
        .put("name", "album_" + QString::number(id))
        .put("dice_master_count", int(ServerMaster::where(&ServerMaster::albumId, id).size()));
}

ServerObjectMap ServerAlbum::ownHead() const
{
    // The set of the album's first master speaks for the whole album. An album without masters
    // makes at(0) throw.
    const QString source = ServerMaster::where(&ServerMaster::albumId, id).at(0).source();
    return head().put("id", id).put("type", source).put("stars_req", 0).put("new_rewards", rewards);
}
