#include "match_end.h"

#include "link/analytics.h"
#include "match.h"
#include "rewards/dialog_show_reward.h"

void bookMatchEnd(Game& game, const std::vector<RewardData>& rewards, const std::optional<PiggyCurrent>& piggy)
{
    const MatchTraits& traits = game.the<Match>().traits();
    std::vector<RewardData> counted = rewards;
    if (traits.experienceFollows) std::erase_if(counted, [](const RewardData& it) { return it.type == RewardType::exp; });
    game.the<UserResourceManager>().applyResourceList(toChanges(game, counted));
    game.the<PiggyOutcome>().checkPiggyState(piggy);

    if (!traits.origin) return;
    for (const RewardData& reward : rewards) {
        const bool hasOwnName = reward.type == RewardType::gem && !traits.origin->itemOfGems.isEmpty();
        const QString& item = hasOwnName ? traits.origin->itemOfGems : traits.origin->item;
        game.the<Analytics>().prepareSourceEvent(reward.type, reward.amount, traits.origin->source, item);
    }
}
