#pragma once

#include "wire/fields.h"

#include <QVariantList>

class Game;

inline constexpr int masterChestId = 7;

/** A kind of chest, and what may be in it. */
struct ChestData {
    struct Odds {
        int chance = 0; ///< percent
        int count = 0;
    };

    int id = -1;
    QString type; ///< the key of its name
    int modelId = -1;
    int turns = 0; ///< how many cards an opening draws
    Odds token, gem1, gem2, gem3, diceWorldTicket, prizeRoadTicket, realTimeTicket;
    int expChance = 0;
    int baseExp = 0;

    template <class Fields> void fields(Fields& field)
    {
        const auto odds = [&field](const QString& name, Odds& of) {
            field(name + "_chance", of.chance);
            field(name + "_count", of.count);
        };
        field(required("id"), id);
        field("type", type);
        field("prefab_id", modelId);
        field("turns", turns);
        odds("token", token);
        odds("gem1", gem1);
        odds("gem2", gem2);
        odds("gem3", gem3);
        odds("dice_world_ticket", diceWorldTicket);
        odds("prize_road_ticket", prizeRoadTicket);
        odds("realtime_ticket", realTimeTicket);
        field("exp_chance", expChance);
        field("base_exp", baseExp);
    }
};

/** The kinds of chests. The `Database` keeps them. */
struct ChestsManager {
    std::vector<ChestData> chests;

    std::optional<ChestData> getChest(int id) const;
    std::optional<ChestData> getChest(const QString& resource) const; ///< "silverChest", "goldChest" or "rubyChest"

    template <class Fields> void fields(Fields& field) { field(required("chests"), goodOnes(chests)); }
};

/** What the pictures of a model are called after "chest_": "gold". */
QString chestModel(int modelId);

/** What it may hold, each with "picture", "amount" and "chance"; the last two are "-" for what it doesn't. */
QVariantList chestOdds(Game& game, const ChestData& chest);
