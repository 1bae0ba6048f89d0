#include "waiting_rewards.h"

namespace {

struct WaitingList {
    static constexpr auto key = "pending_rewards";
    int lastId = 0;
    std::vector<WaitingReward> rewards;

    template <class Fields> void fields(Fields& field)
    {
        field("last_id", lastId);
        field("rewards", rewards);
    }
};

}

void WaitingRewards::add(const QString& type, const QString& title, const ServerRewards& rewards)
{
    auto list = m_player.load<WaitingList>();
    list.rewards.push_back({ ++list.lastId, type, title, rewardObject(rewards) });
    m_player.save(list);
}

std::vector<WaitingReward> WaitingRewards::all() const
{
    return m_player.load<WaitingList>().rewards;
}

std::optional<WaitingReward> WaitingRewards::collect(int id)
{
    auto list = m_player.load<WaitingList>();
    const auto found = std::ranges::find(list.rewards, id, &WaitingReward::id);
    if (found == list.rewards.end()) return {};
    const WaitingReward collected = *found;
    list.rewards.erase(found);
    m_player.save(list); // before the grant, whose listeners may add to the list
    m_player.grantAll(rewardsIn(collected.rewards));
    return collected;
}
