#pragma once

#include <QObject>

#include "wire/fields.h"

namespace ResourceTypes {
Q_NAMESPACE

/** How a resource is held, and so what a change of it carries. */
enum class ResourceType {
    numeric, ///< an amount
    timely, ///< seconds of validity
    mixed, ///< an amount that lapses after a while
    collectable, ///< the id of what was collected
};
Q_ENUM_NS(ResourceType)

/** How a resource is shown. */
enum class ResourceCategory { general, chest, diceCover, avatar, diceMaster, album, physical };
Q_ENUM_NS(ResourceCategory)

}
using ResourceTypes::ResourceCategory;
using ResourceTypes::ResourceType;

/** Something that a player can own or be given. The server defines all that is held; rewards refer to them by name. */
struct Resource {
    int id = -1;
    QString name;
    ResourceType type = ResourceType::numeric;
    ResourceCategory category = ResourceCategory::general;
    bool holding = true; ///< false for what only its feature counts, such as golden-nights tickets: it is won all the same

    template <class Fields> void fields(Fields& field)
    {
        field(required("id"), id);
        field(required("title"), name);
        field(required("type"), type);
        field(required("category"), category);
    }
};

/** One change of one resource, as a reward brings it. What it doesn't carry is empty. */
struct ResourceChange {
    Resource resource;
    std::optional<int> amount; ///< may be negative; how many of a collectable
    std::optional<int> duration; ///< seconds
    std::optional<int> collectableId;

    /** The amount, the seconds or the id, whichever the resource's type calls for. */
    static ResourceChange of(const Resource& resource, int value);
    int value() const; ///< 0 when it is missing
    QString icon() const; ///< a picture of the game; empty for what has pictures of its own, such as dice covers
    QString textKey() const; ///< its name; empty for what is shown by its value

    /**
     * One change for each resource: amounts and durations are summed up, and a sum with an unknown part is unknown. A
     * collectable stays once for each id. Of a mixed resource only the first change stays.
     */
    static std::vector<ResourceChange> mergeResources(const std::vector<ResourceChange>& changes);
};

/** Whether a change of this resource by so many, by so many seconds or by the collectable with this id changes nothing. */
bool isNothing(const Resource& resource, int value);

/** The sum, or the nearest number there is: what the server sends mustn't wrap around. */
int boundedSum(int a, int b);
