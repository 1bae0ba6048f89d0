#pragma once

#include "game_data.h"
#include "reward_data.h"

#include <functional>

/** Keeps the tokens of events that the player can't take part in out of the rewards that a screen promises. */
struct RewardEventVisibility {
    // Each event says here whether it runs now, and the player's level is high enough for it.
    std::function<bool()> isRaceEventActive = [] { return false; };
    std::function<bool()> isSnakeAndLadderActive = [] { return false; };

    bool isEventActive(const RewardData& reward) const
    {
        if (reward.type == RewardType::raceToken) return isRaceEventActive();
        return reward.type != RewardType::snakeAndLadderToken || isSnakeAndLadderActive();
    }

    std::vector<RewardData> whereEventActive(std::vector<RewardData> rewards) const
    {
        std::erase_if(rewards, [this](const RewardData& reward) { return !isEventActive(reward); });
        return rewards;
    }
};

/** The board event's tokens among what a game's winner gets. */
inline std::optional<RewardData> gettSnakeAndLadderReward(const GameData& game)
{
    for (const RewardData& reward : game.winnerRewards())
        if (reward.type == RewardType::snakeAndLadderToken) return reward;
    return {};
}
