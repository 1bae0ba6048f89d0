/*
 * Reads rewards from a JSON object, first turning amounts sent as text into numbers, "1" into 1,
 * in a copy that RewardData::newList then reads.
 */
#include "reward_json.h"

#include "wire/json.h"

std::vector<RewardData> getRewardsFromJson(const QString& text)
{
    const auto value = fromJsonText(text.toUtf8());
    const auto* sent = value ? std::get_if<ServerObjectMap>(&*value) : nullptr;
    if (!sent) return {};
    ServerObjectMap amounts = *sent;
    for (const QString& name : sent->keys())
        if (const auto* digits = std::get_if<QString>(sent->find(name))) amounts.put(name, digits->toInt());
    return RewardData::newList(amounts);
}
