#pragma once

#include "server/core/player_record.h"

/** A dice master, as replies bring it. They are numbered through: three to a set, three sets to an album. */
struct ServerMaster {
    int id = -1;
    int setId = -1;
    int albumId = -1;
    int stars = 0;

    static const std::vector<ServerMaster>& all();
    static std::vector<ServerMaster> where(int ServerMaster::*group, int id);

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("dice_master_set_id", setId);
        field("album_id", albumId);
        field("stars", stars);
    }
};

struct ServerAlbum {
    int id = -1;
    ServerObjectMap rewards; ///< for all of it
    ServerObjectMap setRewards; ///< for each of its sets

    static const std::vector<ServerAlbum>& all();
    static const ServerAlbum& of(const ServerMaster& master) { return all().at(size_t(master.albumId - 1)); }

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("rewards", rewards);
        field("set_rewards", setRewards);
    }
};

/** A master's set, as replies bring it. */
ServerObjectMap masterSetOf(const ServerMaster& master);
/** What a reply that grants a master tells of its place in the collection: its "master". */
ServerObjectMap newMasterOf(const PlayerRecord& player, const ServerMaster& master);
