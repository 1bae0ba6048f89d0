/*
 * Reads rewards from the forms in which they are sent and gives the texts and pictures to show
 * them by. Records, a JSON text and a map of amounts all lead to newFrom(type, amount), the one
 * place that settles what becomes the amount and what the id. A reward that can't be read goes
 * through skip, which logs it and returns nothing, so the lists carry on with the next.
 */
#include "reward_data.h"

#include "reward_kind.h"
#include "wire/fields.h"
#include "wire/json.h"

#include <QRandomGenerator>

static std::optional<RewardData> skip(const QString& why)
{
    qWarning("Skipped a reward: %s", qPrintable(why));
    return {};
}

std::optional<RewardData> RewardData::newFrom(const QString& type, int amount)
{
    // Here the number says which chest: "chest" with 2 is one chest of id 2, whereas "chest2" with
    // 3 below is three of them.
    if (type == "chest") return RewardData { RewardType::chest, 1, amount };

    const bool isChest = type.startsWith("chest");
    if (isChest || (type.startsWith("wheel") && type != "wheel")) {
        bool isNumber = false;
        // Both words have five letters, so what follows is the id: "wheel4" gives 4. A rest that
        // is no number is refused.
        const int id = type.mid(5).toInt(&isNumber);
        if (!isNumber) return skip("unknown type " + type);
        return RewardData { isChest ? RewardType::chest : RewardType::wheel, amount, id };
    }

    const auto named = type == "ticket" ? RewardType::ticket : fromName<RewardType>(type);
    if (!named) return skip("unknown type " + type);
    // For these the amount tells which one it is, so it is repeated as the id; with -1 they would
    // pass for countable.
    const bool isItem = named == RewardType::wheel || named == RewardType::DiceCover || named == RewardType::physical
        || named == RewardType::Complete;
    return RewardData { *named, amount, isItem ? amount : -1 };
}

namespace {
struct RewardRecord {
    QString type;
    int amount = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("type"), type);
        field(required("amount"), amount);
    }
};
}

std::optional<RewardData> RewardData::newFrom(const ServerObjectMap& record)
{
    const ServerObjectMap map = record.record(); // a bad reward mustn't spoil the reply that holds it
    const auto reward = read<RewardRecord>(map);
    // The error is taken from the same local map that was just read, since the failed read leaves
    // its reason there.
    return reward ? newFrom(reward->type, reward->amount) : skip(map.error());
}

std::vector<RewardData> RewardData::initRewards(const ServerObjectArray& records, QRandomGenerator* shuffle)
{
    std::vector<RewardData> rewards;
    for (const ServerObjectMap& record : records.record().maps())
        if (const auto reward = newFrom(record)) rewards.push_back(*reward);
    // Comes after the unusable records are gone, so only the rewards that are kept change places.
    if (shuffle) std::shuffle(rewards.begin(), rewards.end(), *shuffle);
    return rewards;
}

std::optional<RewardData> RewardData::newFromJson(const QString& text)
{
    const std::optional<ServerValue> json = fromJsonText(text.toUtf8());
    // Points into json, which must live as long as pairs is used. A text that holds something
    // other than an object gives null.
    const auto* pairs = json ? std::get_if<ServerObjectMap>(&*json) : nullptr;
    if (!pairs || pairs->isEmpty()) return skip("no reward in " + text);
    const QString type = pairs->keys().first();
    const auto amount = read<int>(*pairs, type);
    return amount ? newFrom(type, *amount) : skip("no usable amount of " + type);
}

std::vector<RewardData> RewardData::newList(const ServerObjectMap& amounts)
{
    std::vector<RewardData> rewards;
    const ServerObjectMap map = amounts.record();
    for (const QString& type : map.keys()) {
        const double amount = read<double>(map, type).value_or(qQNaN());
        // NaN compares false with everything, so this one test turns away both an unreadable
        // amount and one too large. It must come before the cast, which is undefined for a number
        // outside the range of int; a fraction that passes is cut, 50.7 to 50.
        const bool fits = std::abs(amount) <= std::numeric_limits<int>::max();
        const auto reward = fits ? newFrom(type, int(amount)) : skip("no usable amount of " + type);
        if (reward) rewards.push_back(*reward);
    }
    return rewards;
}

QString RewardData::getUniqueIdentifier() const
{
    // The amount has no part in it: 20 gems and 50 gems share one identifier, which ends in -1.
    return nameOf(type) + '_' + QString::number(id);
}

QString RewardData::icon() const
{
    const RewardKind* kind = RewardKind::of(type, id);
    return kind ? QString::fromLatin1(kind->icon) : QString();
}

QString RewardData::name() const
{
    switch (type) {
    case RewardType::Accessory:
        return {};
    case RewardType::DiceCover:
        return "cover_" + QString::number(id);
    case RewardType::chest:
        return "chest" + QString::number(id);
    case RewardType::DiceMaster:
        // A dice master is named by its amount, as its id stays -1.
        return "master_" + QString::number(amount);
    default:
        return QString::number(amount);
    }
}
