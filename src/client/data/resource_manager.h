#pragma once

#include "resource.h"

/**
 * The catalogue of all resources, and the reader of rewards that name them. The `Database` keeps it.
 *
 * A reward object maps names of resources to whole numbers: {"gem": 50, "goldenTicket": 3600, "diceCover": 12}. What can't
 * be understood of it is skipped and logged; the rest still counts. What is no holding goes by the name of its `RewardType`.
 */
struct ResourceManager {
    std::vector<Resource> resources; ///< of two that are alike the first counts

    std::optional<Resource> getResource(int id) const;
    std::optional<Resource> getResource(const QString& title) const;
    std::optional<Resource> getResource(ResourceCategory category, const QString& title) const;

    /** Every reward of a reward object, in its order. A mixed resource can't be given in this way: it yields nothing. */
    std::vector<ResourceChange> newChanges(const ServerObjectMap& rewards) const;
    /** The same where an object holds one reward: only its first pair counts. */
    std::optional<ResourceChange> newChange(const ServerObjectMap& rewards) const;
    std::optional<ResourceChange> newChange(const QString& title, int value) const;

    template <class Fields> void fields(Fields& field) { field(required("resources"), goodOnes(resources)); }
};
