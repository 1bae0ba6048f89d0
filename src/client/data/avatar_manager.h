#pragma once

#include "avatar.h"
#include "wire/fields.h"

/** A part that players can buy and wear. */
struct AvatarShopData {
    int id = -1; ///< also its collectable id
    AvatarPart type = AvatarPart::Face;
    int index = 0; ///< the part's number
    int level = 0; ///< that a player needs
    int price = 0; ///< gems; 0 is free

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field(required("no"), index);
        field("level", level);
        field("price", price);
    }
};

/** The catalogue of all parts of avatars. */
struct AvatarManager {
    std::vector<AvatarShopData> avatars;

    std::optional<AvatarShopData> getAvatar(int id) const;
    std::vector<AvatarShopData> getAvatarParts(AvatarPart part) const;
    std::optional<int> getAvatarPartId(AvatarPart part, int number) const;

    template <class Fields> void fields(Fields& field) { field(required("avatars"), goodOnes(avatars)); }
};
