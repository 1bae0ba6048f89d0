#include "resource.h"

#include "reward_kind.h"

#include <algorithm>

int boundedSum(int a, int b)
{
    using Limits = std::numeric_limits<int>;
    return int(std::clamp<qint64>(qint64(a) + b, Limits::min(), Limits::max()));
}

static std::optional<int> sum(std::optional<int> a, std::optional<int> b)
{
    return a && b ? std::optional(boundedSum(*a, *b)) : std::nullopt;
}

ResourceChange ResourceChange::of(const Resource& resource, int value)
{
    ResourceChange change { resource, {}, {}, {} };
    if (resource.type == ResourceType::timely)
        change.duration = value;
    else if (resource.type == ResourceType::collectable)
        change.collectableId = value;
    else
        change.amount = value;
    return change;
}

bool isNothing(const Resource& resource, int value)
{
    if (resource.type == ResourceType::timely) return value <= 0;
    if (resource.type != ResourceType::collectable) return value == 0;
    const bool idsBeginWithOne
        = resource.category == ResourceCategory::diceCover || resource.category == ResourceCategory::diceMaster;
    return value < (idsBeginWithOne ? 1 : 0);
}

int ResourceChange::value() const
{
    if (resource.type == ResourceType::timely) return duration.value_or(0);
    if (resource.type == ResourceType::collectable) return collectableId.value_or(0);
    return amount.value_or(0);
}

QString ResourceChange::icon() const
{
    if (const RewardKind* kind = RewardKind::of(resource.name)) return kind->icon;
    switch (resource.category) { // a later server may give what this game has never heard of
    case ResourceCategory::general:
        return "gift";
    case ResourceCategory::chest:
        return "chest_gold";
    default:
        return {};
    }
}

QString ResourceChange::textKey() const
{
    switch (resource.category) {
    case ResourceCategory::chest:
        return "chest_" + resource.name;
    case ResourceCategory::diceCover:
        return "cover_" + QString::number(value());
    case ResourceCategory::physical:
        return "tournament_reward_" + QString::number(value());
    default:
        return {};
    }
}

std::vector<ResourceChange> ResourceChange::mergeResources(const std::vector<ResourceChange>& changes)
{
    std::vector<ResourceChange> merged;
    for (const ResourceChange& change : changes) {
        const ResourceType type = change.resource.type;
        const auto known = std::find_if(merged.begin(), merged.end(), [&](const ResourceChange& other) {
            return other.resource.name == change.resource.name
                && (type != ResourceType::collectable || other.collectableId == change.collectableId);
        });
        if (known == merged.end())
            merged.push_back(change);
        else if (type == ResourceType::numeric)
            known->amount = sum(known->amount, change.amount);
        else if (type == ResourceType::timely)
            known->duration = sum(known->duration, change.duration);
    }
    return merged;
}
