#include "resource_manager.h"

#include "lookup.h"
#include "reward_kind.h"

std::optional<Resource> ResourceManager::getResource(int id) const
{
    return findBy(resources, &Resource::id, id);
}

std::optional<Resource> ResourceManager::getResource(const QString& title) const
{
    return findBy(resources, &Resource::name, title);
}

std::optional<Resource> ResourceManager::getResource(ResourceCategory category, const QString& title) const
{
    for (const Resource& resource : resources)
        if (resource.category == category && resource.name == title) return resource;
    return {};
}

std::vector<ResourceChange> ResourceManager::newChanges(const ServerObjectMap& rewards) const
{
    std::vector<ResourceChange> changes;
    const ServerObjectMap map = rewards.record(); // a bad reward mustn't spoil the reply that holds it
    for (const QString& title : map.keys()) {
        const std::optional<int> value = read<int>(map, title);
        if (!value) qWarning("Skipped a reward: no usable amount of %s", qPrintable(title));
        const auto change = value ? newChange(title, *value) : std::nullopt;
        if (change && change->resource.type != ResourceType::mixed) changes.push_back(*change);
    }
    return changes;
}

std::optional<ResourceChange> ResourceManager::newChange(const ServerObjectMap& rewards) const
{
    if (rewards.isEmpty()) return {};
    const QString title = rewards.keys().first();
    const std::vector<ResourceChange> changes = newChanges(ServerObjectMap().put(title, *rewards.find(title)));
    return changes.empty() ? std::nullopt : std::optional(changes.front());
}

std::optional<ResourceChange> ResourceManager::newChange(const QString& title, int value) const
{
    if (value == 0) return {}; // nothing is given
    if (const auto resource = getResource(title)) {
        const ResourceChange change = ResourceChange::of(*resource, value);
        return value > 0 || change.amount ? std::optional(change) : std::nullopt; // seconds and ids begin with 1
    }
    const RewardKind* kind = RewardKind::of(title);
    if (kind && !kind->holding) return ResourceChange::of({ .name = title, .holding = false }, value);
    qWarning("Skipped a reward: no resource is called %s", qPrintable(title));
    return {};
}
