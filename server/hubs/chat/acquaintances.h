#pragma once

#include <algorithm>
#include <vector>

/** A player's friends, and those whom the player has blocked. */
struct Acquaintances {
    static constexpr auto key = "acquaintances";
    std::vector<int> friends, blocked;

    bool blocks(int other) const { return std::ranges::count(blocked, other) > 0; }

    template <class Fields> void fields(Fields& field)
    {
        field("friends", friends);
        field("blocked", blocked);
    }
};
