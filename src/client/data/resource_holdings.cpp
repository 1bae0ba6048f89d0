/*
 * Finds the holder of a resource by its id and passes the server's records and the player's
 * rewards on to it. A login comes first, as initialize ties the predefined holders to the ids of
 * the catalogue. Both initialize and initializeUser raise m_update, and applyGrant compares the
 * number kept in a grant with theirs to leave out what the server has told of since.
 */
#include "resource_holdings.h"

#include "database.h"
#include "resource_manager.h"

#include <algorithm>

UserResourceManager::UserResourceManager(Game& game)
    : m_game(game)
{
}

void UserResourceManager::initialize()
{
    const auto& resources = m_game.the<Database>().get<ResourceManager>();
    m_login = ++m_update;
    m_userResources.clear();
    m_others.clear();
    for (const Predefined& predefined : m_predefined) {
        const auto resource = resources.getResource(predefined.category, predefined.title);
        predefined.holder->resetValues();
        predefined.holder->setResource(resource.value_or(Resource()));
        // A title that the catalogue lacks leaves its holder with a default Resource and out of
        // the map, so nothing reaches it by id.
        if (resource) m_userResources[resource->id] = predefined.holder;
    }
}

void UserResourceManager::initializeUser(const std::vector<UserResourceDTO>& records)
{
    const auto& resources = m_game.the<Database>().get<ResourceManager>();
    ++m_update;
    for (const UserResourceDTO& record : records) {
        const auto resource = resources.getResource(record.resourceId);
        if (!resource) {
            qWarning("Skipped a holding: no resource has the id %d", record.resourceId);
            continue;
        }
        m_updatedBy[held(*resource, record.collectableId)] = m_update;
        holderOf(*resource).initialize(record);
    }
}

void UserResourceManager::applyResourceList(const std::vector<ResourceChange>& changes)
{
    for (const ResourceChange& change : changes) {
        // Tested before the id, so that a reward that is no holding is passed over and doesn't end
        // the list.
        if (!change.resource.holding) continue;
        if (change.resource.id < 0) return;
        holderOf(change.resource).applyResourceChange(change);
    }
}

void UserResourceManager::applyGrant(const ResourceGrant& grant)
{
    std::vector<ResourceChange> changes = grant.changes;
    // A grant made at update 4 loses its gems if update 5 told of gems, while its tickets, not
    // named there, are still applied. A login since then has m_login above 4 and drops the whole
    // grant.
    std::erase_if(changes, [&](const ResourceChange& change) {
        const auto updated = m_updatedBy.find(held(change.resource, change.collectableId));
        return m_login > grant.update || (updated != m_updatedBy.end() && updated->second > grant.update);
    });
    applyResourceList(changes);
}

UserResourceManager::Held UserResourceManager::held(const Resource& resource, std::optional<int> collectableId)
{
    // Collectables are told apart by id, so news of one cover doesn't cancel the grant of another.
    return { resource.id, resource.type == ResourceType::collectable ? collectableId.value_or(0) : 0 };
}

UserResource* UserResourceManager::holder(int resourceId) const
{
    const auto found = m_userResources.find(resourceId);
    return found == m_userResources.end() ? nullptr : found->second;
}

UserResource& UserResourceManager::holderOf(const Resource& resource)
{
    UserResource*& holder = m_userResources[resource.id];
    // The reference is to the map's own slot, which is null when the id is new; filling it here
    // lets later calls find the same holder. m_others owns it, the map only points to it.
    if (!holder) {
        m_others.push_back(std::make_unique<NumericUserResource>(m_game));
        holder = m_others.back().get();
        holder->setResource(resource);
    }
    return *holder;
}
