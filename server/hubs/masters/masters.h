#pragma once

#include "server/core/player_record.h"

/** A dice master, of those in masters.json. */
struct ServerMaster {
    int id = -1;
    int setId = -1;
    int albumId = -1;
    int stars = 0;

    static const std::vector<ServerMaster>& all();
    /** Those of one set or album: `where(&ServerMaster::setId, 4)`. */
    static std::vector<ServerMaster> where(int ServerMaster::* group, int id);
    ServerObjectMap set() const; ///< as replies bring it
    /** How its set is won: "master_chest" or "DiceWorld". */
    QString source() const;
    /** Its place in the collection of a player who has just got it, as replies bring that: "master". */
    ServerObjectMap placeFor(const PlayerRecord& player) const;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("dice_master_set_id"), setId);
        field(required("album_id"), albumId);
        field(required("stars"), stars);
    }
};

struct ServerAlbum {
    int id = -1;
    ServerObjectMap rewards; ///< for all of it

    static const std::vector<ServerAlbum>& all();
    ServerObjectMap head() const; ///< its name and size, as replies bring them
    ServerObjectMap ownHead() const; ///< with all that its collector is told

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("new_rewards", rewards);
    }
};
