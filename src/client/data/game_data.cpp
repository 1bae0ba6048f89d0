#include "game_data.h"

#include "lookup.h"

std::optional<GameData> GameDataManager::get(int id) const
{
    return findBy(gameDatas, &GameData::id, id);
}

std::optional<GameData> GameDataManager::get(const QString& identifier) const
{
    return findBy(gameDatas, &GameData::identifier, identifier);
}
