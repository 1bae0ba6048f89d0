#include "solo_game_end.h"

#include "free_solo_game.h"
#include "link/analytics.h"
#include "match/base_user_game.h"
#include "rewards/dialog_show_reward.h"

void bookSoloRewards(Game& game, const ServerObjectArray& rewards, const std::optional<PiggyCurrent>& piggy)
{
    std::vector<RewardData> held = RewardData::initRewards(rewards);
    std::erase_if(held, [](const RewardData& reward) { return reward.type == RewardType::exp; }); // the menu fetches it
    game.the<UserResourceManager>().applyResourceList(toChanges(game, held));
    game.the<PiggyOutcome>().checkPiggyState(piggy);
}

void endSoloGame(BaseUserGame& match, double delay, const PhysicalTournamentResult::End& end, bool showAd)
{
    if (match.traits.isFree) {
        const FreeGameEnd freeEnd { end.finalScore, end.rewards, end.giveUp, showAd };
        emit match.ended(delay, [&match, freeEnd] { showFreeGameEnd(match, freeEnd); });
        return;
    }
    for (const RewardData& reward : end.rewards)
        match.game().the<Analytics>().prepareSourceEvent(reward.type, reward.amount, match.traits.source(), "EndGame");
    emit match.ended(delay, [&match, end] { PhysicalTournamentResult::show(match.game(), end); });
}
