#include "free_games.h"

#include "data/server_variables.h"
#include "engine/registry.h"

static const std::pair<GameType, const char*> freeGameSwitches[] {
    { GameType::RealTime, "free_game_realtime" },
    { GameType::Physical, "free_game_physical" },
    { GameType::DeckGrid, "free_game_deck_grid" },
};

void FreeGames::add(GameType type, Kind kind)
{
    if (!m_kinds.emplace(type, std::move(kind)).second) registeredTwice("free game", nameOf(type));
}

std::vector<GameType> FreeGames::offered() const
{
    std::vector<GameType> types;
    for (const auto& [type, variable] : freeGameSwitches) {
        const bool isOn = the<ServerVariables>().getValue(variable, 0) != 0;
        if (isOn && m_kinds.contains(type) && !m_kinds.at(type).gameDataIds().empty()) types.push_back(type);
    }
    return types;
}

void FreeGames::play(GameType type)
{
    if (m_kinds.contains(type)) m_kinds.at(type).play();
}

bool FreeGames::continueGame(int gameDataId)
{
    for (GameType type : { GameType::Physical, GameType::DeckGrid }) {
        if (!m_kinds.contains(type) || !std::ranges::count(m_kinds.at(type).gameDataIds(), gameDataId)) continue;
        play(type);
        return true;
    }
    return false;
}
