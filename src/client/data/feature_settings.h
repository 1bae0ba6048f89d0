#pragma once

#include "wire/fields.h"
#include "wire/flag.h"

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
