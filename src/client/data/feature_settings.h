#pragma once

#include "flag.h"
#include "wire/fields.h"

/** Private chats. From a login's "chatSettings". */
struct chatSettingsClass {
    bool isActive = false;
    int levelReq = 0; ///< the level that a player needs

    template <class Fields> void fields(Fields& field)
    {
        flag(field, "active", isActive);
        field(required("level_req"), levelReq);
    }
};

/** The game of gifts. From a login's "giftGrabSettings". */
struct giftGrabSettingsClass {
    int freeTimeout = 0; ///< seconds from the end of one game until the next is free
    QString info;
    int levelRequirement = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("free_timeout"), freeTimeout);
        field("info", info);
        field(required("level_req"), levelRequirement);
    }
};
