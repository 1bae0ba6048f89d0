#pragma once

#include "data/dice_collection.h"
#include "link/command.h"

/** Every dice master that there is, the player's or not. */
struct AllMasters {
    std::vector<DiceMasterClass> list;

    template <class Fields> void fields(Fields& field) { field(required("list"), goodOnes(list)); }
};

inline const Command<AllMasters> getMasters {
    { .handler = "DiceMaster", .name = "GetDiceMasters", .test = ErrorTest::NoTest, .sendsUserId = true },
};
