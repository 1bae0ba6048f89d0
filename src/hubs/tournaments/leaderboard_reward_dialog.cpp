/*
 * Shows the prizes of rank ranges as titled groups of reward cards, with a line of text about the
 * single ranks. The lists are filled once by initialize, as the dialog is spawned, because their
 * properties are constant.
 */
#include "leaderboard_reward_dialog.h"

#include "data/localization.h"
#include "kit/dialog_manager.h"
#include "rewards/reward_card.h"

LeaderboardRewardDialog::LeaderboardRewardDialog()
    : BaseDialog("Tournaments/RewardRangesView")
{
}

void LeaderboardRewardDialog::show(Game& game, const LeaderboardRewardManager& prizes)
{
    game.the<DialogManager>().spawnOnce<LeaderboardRewardDialog>(
        DialogShowOption::OnTop, [prizes](LeaderboardRewardDialog& dialog) { dialog.initialize(prizes); });
}

void LeaderboardRewardDialog::initialize(const LeaderboardRewardManager& prizes)
{
    const auto& texts = the<LocalizationManager>();
    for (const auto& [ranks, rewards] : prizes.rangedRewards()) {
        QVariantList cards;
        for (const RewardData& reward : rewards)
            cards << QVariant::fromValue(RewardCard::of(game(), reward));
        // Reading ranks.max is allowed because rangedRewards has left out the entries without one.
        const char* title = ranks.isOpen() ? "reward_range_rest_title" : "reward_range_title";
        m_ranges << QVariantMap { { "title", texts.of(title, { ranks.min, *ranks.max }) }, { "rewards", cards } };
    }
    // A rank of 0 means that no single rank has a prize, and the text stays empty.
    if (prizes.maxSingleRewardRank() > 0)
        m_info = texts.of("leaderboard_reward_info", { prizes.minSingleRewardRank(), prizes.maxSingleRewardRank() });
}
