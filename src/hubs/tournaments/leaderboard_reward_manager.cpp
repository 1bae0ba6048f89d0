/*
 * Sorts the prize rows by rank or by group and position, and adds up winners and amounts for the
 * whole leaderboard. The constructor does all the sorting and counting; the other public methods
 * only look up or filter the result. If there are any group prizes, the totals come from them
 * alone, though the rows without a group can still be looked up.
 */
#include "leaderboard_reward_manager.h"

static bool holdsType(const std::vector<RewardData>& rewards, RewardType type)
{
    return std::ranges::find(rewards, type, &RewardData::type) != rewards.end();
}

LeaderboardRewardManager::LeaderboardRewardManager(const std::vector<LeaderboardRewardData>& rows)
{
    for (const LeaderboardRewardData& row : rows) {
        const auto reward = RewardData::newFrom(row.type, row.amount);
        // A row that RewardData can't be made from is skipped and counts nowhere.
        if (!reward) continue;
        hasPhysicalReward |= reward->isPhysical();
        RankInterval ranks { row.position };
        // Without a maxPosition the entry stays a single rank. A negative one becomes -1, and one
        // below the position is raised to it: 4 with 10 gives 4 to 10, 5 with 3 gives 5 to 5.
        if (row.maxPosition) ranks.max = *row.maxPosition < 0 ? -1 : std::max(row.position, *row.maxPosition);
        (row.groupPosition ? m_groupRewards[*row.groupPosition][row.position] : m_rewards[ranks]).push_back(*reward);
    }

    // Counting waits until all rows are in, because count asks whether there are groups and takes
    // the winners once for each complete list, not for each row.
    for (const auto& [group, positions] : m_groupRewards)
        for (const auto& [position, rewards] : positions)
            count(rewards, 1);
    if (!m_groupRewards.empty()) return;
    for (const auto& [ranks, rewards] : m_rewards) {
        count(rewards, ranks.count());
        hasInfiniteCoinReward |= ranks.isOpen() && holdsType(rewards, RewardType::VelmoraCoin);
    }
}

void LeaderboardRewardManager::count(const Rewards& rewards, int winners)
{
    const bool hasCoins = holdsType(rewards, RewardType::VelmoraCoin), hasGems = holdsType(rewards, RewardType::gem);
    const bool ofGroups = !m_groupRewards.empty(); // there the largest amount of a list stands for all of it
    totalWinners += winners;
    if (hasCoins) totalCoinWinnerCount += winners;
    for (const RewardData& reward : rewards) {
        // Widened to 64 bits before the multiplication, so large prizes for many winners don't
        // overflow an int. 50 coins for 7 winners add 350.
        const qint64 amount = reward.amount;
        const bool isCoins = reward.type == RewardType::VelmoraCoin, isGems = reward.type == RewardType::gem;
        if (isCoins) totalCoinReward += amount * winners;
        if (ofGroups ? hasCoins : isCoins) firstWinnerCoinReward = std::max(firstWinnerCoinReward, amount);
        if (ofGroups ? hasGems : isGems) firstWinnerDiceReward = std::max(firstWinnerDiceReward, amount);
    }
}

LeaderboardRewardManager::Rewards LeaderboardRewardManager::item(int rank) const
{
    // The first interval in the map's order that holds the rank wins; a rank without a prize gives
    // an empty list.
    for (const auto& [ranks, rewards] : m_rewards)
        if (ranks.contains(rank)) return rewards;
    return {};
}

LeaderboardRewardManager::Rewards LeaderboardRewardManager::item(int groupRank, int position) const
{
    // The brackets work on a copy of the group, so an unknown position gives an empty list and
    // adds nothing to m_groupRewards.
    return getGroupRewards(groupRank)[position];
}

std::map<int, LeaderboardRewardManager::Rewards> LeaderboardRewardManager::getGroupRewards(int groupRank) const
{
    const auto group = m_groupRewards.find(groupRank);
    return group == m_groupRewards.end() ? std::map<int, Rewards>() : group->second;
}

std::map<RankInterval, LeaderboardRewardManager::Rewards> LeaderboardRewardManager::rangedRewards() const
{
    auto ranged = m_rewards;
    // An entry without a max is a single rank, so ranges and open ends remain.
    std::erase_if(ranged, [](const auto& row) { return !row.first.max; });
    return ranged;
}

int LeaderboardRewardManager::minSingleRewardRank() const
{
    const auto first = std::ranges::find_if(m_rewards, [](const auto& row) { return !row.first.max; });
    return first == m_rewards.end() ? 0 : first->first.min;
}

int LeaderboardRewardManager::maxSingleRewardRank() const
{
    // Searches from the back for the last single rank: with prizes for 1, 2, 3 and 4 to 10 it
    // gives 3. Without any it gives 0.
    const auto last = std::find_if(m_rewards.rbegin(), m_rewards.rend(), [](const auto& row) { return !row.first.max; });
    return last == m_rewards.rend() ? 0 : last->first.min;
}
