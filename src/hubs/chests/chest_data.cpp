#include "chest_data.h"

#include "data/lookup.h"
#include "data/reward_kind.h"

std::optional<ChestData> ChestsManager::getChest(int id) const
{
    return findBy(chests, &ChestData::id, id);
}

std::optional<ChestData> ChestsManager::getChest(const QString& resource) const
{
    const RewardKind* kind = RewardKind::of(resource);
    return kind && kind->chest > 0 ? getChest(kind->chest) : std::nullopt;
}

QString chestModel(int modelId)
{
    return modelId == masterChestId ? "master" : modelId == 3 ? "ruby" : modelId == 2 ? "gold" : "silver";
}
