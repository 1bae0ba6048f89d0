#pragma once

#include "wire/fields.h"

/** A row of the catalogue "resources". */
struct ServerResource {
    enum class Type { numeric, timely, mixed, collectable };

    int id = -1;
    QString title;
    Type type = Type::numeric;

    static const ServerResource* find(const QString& title);

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("title"), title);
        field(required("type"), type);
    }
};

/**
 * Something to be given: `ServerReward { "gem", 50 }`.
 *
 * Rewards travel in two forms. A reward object, {"goldChest": 1, "diceCover": 12}, names resources by their titles. The
 * older record, {"type": "chest2", "amount": 1}, has names of its own, and is what `fields` reads and writes.
 */
struct ServerReward {
    QString resource; ///< a title of the catalogue; or, for what is no holding, its older name: "BattlePassCurrency"
    int value = 0; ///< an amount, the seconds of a timely resource, or the id of a collectable

    /** From a name of either form. */
    static ServerReward named(const QString& name, int value);
    /** The "type" and "amount" of the older record. */
    std::pair<QString, int> older() const;

    bool operator==(const ServerReward&) const = default;

    template <class Fields> void fields(Fields& field)
    {
        auto [type, amount] = older();
        field(required("type"), type);
        field(required("amount"), amount);
        *this = named(type, amount);
    }
};

/** `write(rewards)` gives the older records, and `readEach<ServerReward>` reads them. */
using ServerRewards = std::vector<ServerReward>;

/** Amounts of one resource are summed. Of collectables it has room for one of each resource: more are fatal. */
ServerObjectMap rewardObject(const ServerRewards& rewards);
ServerRewards rewardsIn(const ServerObjectMap& rewardObject);
