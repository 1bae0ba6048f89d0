#include "match_end.h"

#include "data/database.h"
#include "data/resource_holdings.h"
#include "data/reward_conversion.h"
#include "link/analytics.h"
#include "match.h"

void bookMatchEnd(Game& game, const std::vector<ResourceChange>& rewards, const std::optional<PiggyCurrent>& piggy)
{
    const MatchTraits& traits = game.the<Match>().traits();
    std::vector<ResourceChange> counted = rewards;
    if (traits.experienceFollows) std::erase_if(counted, [](const auto& it) { return it.resource.name == "exp"; });
    game.the<UserResourceManager>().applyResourceList(counted);
    game.the<PiggyOutcome>().checkPiggyState(piggy);

    if (!traits.origin) return;
    for (const ResourceChange& change : rewards) {
        const RewardData reward = toReward(change, game.the<Database>());
        const bool hasOwnName = reward.type == RewardType::gem && !traits.origin->itemOfGems.isEmpty();
        const QString& item = hasOwnName ? traits.origin->itemOfGems : traits.origin->item;
        game.the<Analytics>().prepareSourceEvent(reward.type, reward.amount, traits.origin->source, item);
    }
}
