#pragma once

#include "resource_holders.h"

#include <algorithm>

/** A machine that gives dice covers for tokens. */
struct DiceMachineClass {
    int id = -1;
    QString name; ///< the key of a text
    QString token; ///< what it takes, see `getIcon`
    int price = 0;
    int diceCount = 0;
    QString diceCategory;
    QString info;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("name", name);
        field("token", token);
        field(required("price"), price);
        field("dice_count", diceCount);
        field("dice_category", diceCategory);
        field("info", info);
    }
};

struct DiceMachines {
    std::vector<DiceMachineClass> activeDiceMachines;

    template <class Fields> void fields(Fields& field) { field(required("diceMachines"), goodOnes(activeDiceMachines)); }
};

/** A dice master that players collect. */
struct DiceMasterClass {
    int id = -1;
    int setId = -1;
    int albumId = -1;
    int stars = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("dice_master_set_id", setId);
        field("album_id", albumId);
        field("stars", stars);
    }
};

/** Dice masters that earn a reward together. */
struct DiceMastersSetClass {
    int id = -1;
    QString source;
    ServerObjectMap rewards; ///< one, see `ResourceManager::newChange`

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field("source", source);
        field("new_rewards", rewards);
    }
};

/** An album of dice masters, the player's own or another player's. */
struct AlbumClass {
    int id = -1;
    QString name;
    QString type;
    int starsRequired = 0;
    int diceMasterCount = 0;
    int unlockedMastersCount = 0;
    ServerObjectMap rewards; ///< see `ResourceManager::newChanges`
    QString source; ///< of the player's own albums: "DiceWorld" or "master_chest"
    std::vector<DiceMasterClass> masters; ///< of the player's own albums

    bool isCompleted() const { return unlockedMastersCount == diceMasterCount; }

    /** Puts masters into the album and counts those that the player has. */
    void setMasters(const std::vector<DiceMasterClass>& all, const CollectableUserResource& owned)
    {
        masters = all;
        unlockedMastersCount = int(std::count_if(
            all.begin(), all.end(), [&](const DiceMasterClass& master) { return owned.hasCollectable(master.id); }));
    }

    template <class Fields> void fields(Fields& field)
    {
        field("id", id);
        field("album_id", id); // what another player's albums call it
        field("name", name);
        field("type", type);
        field("stars_req", starsRequired);
        field(required("dice_master_count"), diceMasterCount);
        field("user_album_master_count", unlockedMastersCount);
        field("new_rewards", rewards);
    }
};

/** How much of everything a player has collected. */
struct CollectionStatClass {
    int ownedCovers = 0; ///< without the one that every player has
    int totalCovers = 0;
    int masters = 0;
    int totalMasters = 0;
    int albums = 0;
    int totalAlbums = 0;

    int covers() const { return boundedSum(ownedCovers, 1); }

    template <class Fields> void fields(Fields& field)
    {
        field(required("ownedCovers"), ownedCovers);
        field("totalCovers", totalCovers);
        field("ownedMasters", masters);
        field("totalMasters", totalMasters);
        field("ownedAlbums", albums);
        field("totalAlbums", totalAlbums);
    }
};
