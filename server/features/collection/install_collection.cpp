/*
 * Joins covers, masters and albums into one feature, tells how much of each a player has
 * collected, and gives the veteran a first collection. ownedBy is the common base from which the
 * sets of covers and masters are made.
 */
#include "install_collection.h"

#include "owned.h"
#include "server/core/scripted_players.h"
#include "server/core/server.h"
#include "server/hubs/masters/masters.h"

std::set<int> ownedBy(const PlayerRecord& player, const QString& resource, int total)
{
    std::set<int> ids;
    for (const auto& [id, count] : player.collection(resource))
        ids.insert(id);
    if (ScriptedPlayer::find(player.id()))
        for (int count = std::min(player.level() - 1, total); count > 0; --count)
            ids.insert((player.id() + count) % total + 1);
    return ids;
}

static ServerObjectMap collection(Player& player, const ServerObjectMap& request)
{
    const PlayerRecord viewed = player.server().record(request.get<qint32>("user_id")); // anybody
    return ServerObjectMap()
        .put("ownedCovers", int(coversOf(viewed).size()))
        .put("totalCovers", coverCount())
        .put("ownedMasters", int(mastersOf(viewed).size()))
        .put("totalMasters", int(ServerMaster::all().size()))
        .put("ownedAlbums", fullAlbumsOf(viewed))
        .put("totalAlbums", int(ServerAlbum::all().size()));
}

void installCollection(Server& server)
{
    installCovers(server);
    installAlbums(server);
    server.handler("Statistics").on("Collection", collection);
    server.forVeteran("collection", [](PlayerRecord& veteran) {
        for (int cover : { 2, 3, 6, 9, 13 })
            veteran.grant({ "diceCover", cover });
        for (int master : { 1, 2, 4, 5, 7, 10, 13, 14, 20 })
            veteran.grant({ "diceMaster", master });
    });
}
