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

/** A reward object has room for several collectables only if they are of different kinds. */
static bool canBeSummed(const WaitingReward& reward)
{
    return std::ranges::none_of(reward.rewards.keys(), [](const QString& title) {
        const ServerResource* resource = ServerResource::find(title);
        return resource && resource->type == ServerResource::Type::collectable;
    });
}

std::vector<WaitingReward> WaitingRewards::listed()
{
    constexpr size_t apart = 20;
    auto list = m_player.load<WaitingList>();
    auto& rewards = list.rewards;
    const auto newest = rewards.end() - std::ptrdiff_t(std::min(rewards.size(), apart));
    const auto older = std::stable_partition(rewards.begin(), newest, std::not_fn(canBeSummed));
    if (newest - older < 2) return rewards;

    ServerRewards sum;
    for (auto reward = older; reward != newest; ++reward)
        std::ranges::copy(rewardsIn(reward->rewards), std::back_inserter(sum));
    *older = { ++list.lastId, "General", "earlier_prizes", rewardObject(sum) };
    rewards.erase(older + 1, newest);
    m_player.save(list);
    return rewards;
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
