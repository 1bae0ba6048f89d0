#pragma once

#include "reward_type.h"

#include <optional>

#include "wire/server_object.h"

class QRandomGenerator;

/**
 * A reward as older screens and replies know it: a type, an amount and an id.
 *
 * What the amount means depends on the type: a count, the seconds of a golden ticket, or the number of a cover, a dice
 * master, a prize or an avatar's part. A type that isn't known makes no reward: it is skipped and logged.
 */
struct RewardData {
    RewardType type = RewardType::none;
    int amount = 0;
    int id = -1; ///< which chest (1 silver, 2 gold, 3 ruby), wheel, cover, prize or whole avatar; else -1

    /** From the server's name of the type, which may hold the id: "gem", "chest2". */
    static std::optional<RewardData> newFrom(const QString& type, int amount);
    /** From {"type": "gem", "amount": 50}. */
    static std::optional<RewardData> newFrom(const ServerObjectMap& record);
    /** In their order, or shuffled by that chance. */
    static std::vector<RewardData> initRewards(const ServerObjectArray& records, QRandomGenerator* shuffle = nullptr);
    /** From the first pair of the text {"gem": 50}. */
    static std::optional<RewardData> newFromJson(const QString& text);
    /** From {"gem": 50, "chest2": 1}. */
    static std::vector<RewardData> newList(const ServerObjectMap& amounts);

    bool isPhysical() const { return type == RewardType::physical; }
    bool isCountable() const { return id == -1; }
    QString getUniqueIdentifier() const; ///< "chest_2"
    QString icon() const; ///< a picture of the game; empty for what has pictures of its own, such as dice covers
    QString name() const; ///< the key of a text, or the amount, which stays itself when it is looked up as a key

    bool operator==(const RewardData&) const = default;
};
