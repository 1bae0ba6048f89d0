#pragma once

#include "wire/fields.h"

/** One experience level. */
struct levelClass {
    int exp = 0; ///< what it takes to get from this level to the next
    int reward = 0; ///< gems for reaching it

    template <class Fields> void fields(Fields& field)
    {
        field(required("exp"), exp);
        field("reward", reward);
    }
};

/** How experience makes levels. The first level is 1. */
struct Levels {
    std::vector<levelClass> levels;

    /** The level of a player with so much experience. Without a table, as before the login, it is 1. */
    int getLevel(int exp) const;
    int getLevelExp(int level) const;
    qint64 getLevelExpAccumulative(int level) const; ///< all the experience that it takes to reach the level
    int getLevelupReward(int level) const;

    template <class Fields> void fields(Fields& field) { field(required("levels"), levels); }
};
