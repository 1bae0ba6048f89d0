#pragma once

#include <algorithm>
#include <vector>

/** A player's packs. Whoever passes a sticker on asks first: `player.load<OwnedStickers>().has(pack)`. */
struct OwnedStickers {
    static constexpr auto key = "stickers";
    static constexpr bool isPaidFor = true;
    std::vector<int> packs;

    bool has(int pack) const { return std::ranges::count(packs, pack) > 0; }

    template <class Fields> void fields(Fields& field) { field("packs", packs); }
};
