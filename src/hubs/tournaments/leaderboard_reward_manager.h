#pragma once

#include "data/reward_data.h"
#include "wire/fields.h"

#include <map>

/** One rank, the ranks up to `max`, or with a `max` of -1 all from `min` on. */
struct RankInterval {
    int min = 0;
    std::optional<int> max {};

    bool isOpen() const { return max == -1; }
    int count() const { return isOpen() ? 0 : max.value_or(min) - min + 1; }
    bool contains(int rank) const { return rank >= min && (isOpen() || rank <= max.value_or(min)); }

    bool operator<(const RankInterval& other) const { return min < other.min; } ///< so two with one start are one key
};

/** A row of a prize table, as it travels. */
struct LeaderboardRewardData {
    std::optional<int> groupPosition; ///< the rank of a clan; `position` is then that of a member
    int position = 0;
    std::optional<int> maxPosition; ///< below 0: no end
    QString type;
    int amount = 0;

    template <class Fields> void fields(Fields& field)
    {
        field(required("position"), position);
        field(required("type"), type);
        field(required("amount"), amount);
        field("group_rank", groupPosition);
        field("end_position", maxPosition);
    }
};

/** A prize table: which ranks win what, and the totals that banners boast of. */
class LeaderboardRewardManager {
public:
    using Rewards = std::vector<RewardData>;

    LeaderboardRewardManager() = default;
    explicit LeaderboardRewardManager(const std::vector<LeaderboardRewardData>& rows);

    Rewards item(int rank) const; ///< empty when it wins nothing
    Rewards item(int groupRank, int position) const;
    std::map<int, Rewards> getGroupRewards(int groupRank) const; ///< by position

    bool hasRangeReward() const { return !rangedRewards().empty(); }
    std::map<RankInterval, Rewards> rangedRewards() const;
    int minSingleRewardRank() const; ///< of the ranks with a prize of their own; 0 without any
    int maxSingleRewardRank() const;

    bool hasPhysicalReward = false;
    qint64 totalCoinReward = 0;
    int totalCoinWinnerCount = 0;
    bool hasInfiniteCoinReward = false;
    qint64 firstWinnerCoinReward = 0;
    qint64 firstWinnerDiceReward = 0; ///< gems
    int totalWinners = 0;

private:
    void count(const Rewards& rewards, int winners);

    std::map<RankInterval, Rewards> m_rewards;
    std::map<int, std::map<int, Rewards>> m_groupRewards;
};
