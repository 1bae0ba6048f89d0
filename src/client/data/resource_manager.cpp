/*
 * Looks resources up in the catalogue and turns named rewards into changes that holders can apply.
 * Both readers of reward objects end in newChange(title, value), which decides whether a name and
 * its number make a change. What yields none is left out, so a result may be shorter than the
 * object it came from.
 */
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
    // Goes through newChanges with a single pair, so the same checks hold. Of {"gem": 50,
    // "ticket": 2} only the 50 gems count, and if the first pair can't be used the second isn't
    // tried.
    const std::vector<ResourceChange> changes = newChanges(ServerObjectMap().put(title, *rewards.find(title)));
    return changes.empty() ? std::nullopt : std::optional(changes.front());
}

std::optional<ResourceChange> ResourceManager::newChange(const QString& title, int value) const
{
    auto resource = getResource(title);
    const RewardKind* kind = RewardKind::of(title);
    // The catalogue goes first. A name it lacks passes only if its kind is marked as no holding,
    // such as RealtimeTicket; the change can then be shown, and applyResourceList skips it by the
    // same flag.
    if (!resource && kind && !kind->holding) resource = { .name = title, .holding = false };
    if (!resource) qWarning("Skipped a reward: no resource is called %s", qPrintable(title));
    return resource && !isNothing(*resource, value) ? std::optional(ResourceChange::of(*resource, value)) : std::nullopt;
}
