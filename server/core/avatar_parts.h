#pragma once

#include "configuration.h"
#include "wire/fields.h"

/** A row of the catalogue "avatars". */
struct ServerAvatarPart {
    int id = -1;
    QString type; ///< "Hair", "Accessory", "Complete" …
    int number = 0;
    int price = 0; ///< gems
    int level = 0; ///< that a player needs

    static const std::vector<ServerAvatarPart>& all()
    {
        static const auto parts = readEach<ServerAvatarPart>(configuration(), "avatars");
        return parts;
    }

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("type"), type);
        field(required("no"), number);
        field("price", price);
        field("level", level);
    }
};
