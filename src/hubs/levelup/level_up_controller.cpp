#include "level_up_controller.h"

#include "data/database.h"
#include "data/levels.h"
#include "data/user_data.h"
#include "data/user_settings.h"
#include "level_up_dialog.h"
#include "menu/arrival_steps.h"
#include "pages/dialog_rate.h"
#include "rewards/dialog_show_reward.h"

int LevelUpController::collectedLevel() const
{
    return the<UserSettingsManager>().getInt("LevelUp", "collected", 1);
}

int LevelUpController::rewardOf(int level) const
{
    return the<Database>().get<Levels>().getLevelupReward(level - 1);
}

Routine LevelUpController::showNextLevel()
{
    if (collectedLevel() >= the<UserData>().level()) co_return;
    emit levelReached();
    the<DialogManager>().spawnOnce<LevelUpDialog>(
        DialogShowOption::Queue, [level = collectedLevel() + 1](LevelUpDialog& dialog) { dialog.newLevel = level; });
}

Routine LevelUpController::onLevelRewardCollected(int level)
{
    const bool isLast = level >= the<UserData>().level();
    if (isLast && isTimeToRate(level)) DialogRate::setShowRate(game());
    if (!isLast) the<ArrivalSteps>().runAgain();

    const auto* dialog = the<DialogManager>().opened<LevelUpDialog>();
    const auto option = dialog && dialog->isTop() ? DialogShowOption::ReplaceCurrent : DialogShowOption::OnTop;
    RewardContent gems { toChanges(game(), { { RewardType::gem, rewardOf(level) } }), ResourceSource::Gift, "LevelUp" };
    gems.before = RewardContent::Collected;
    co_await DialogShowReward::show(game(), gems, option);
    if (isLast) emit leveledUp();
}

Routine LevelUpController::askForRating()
{
    DialogRate::showIfWanted(game());
    co_return;
}

/** Who hasn't rated the game is asked early; who hasn't given all stars, now and then. */
bool LevelUpController::isTimeToRate(int level) const
{
    const int stars = DialogRate::rated(game());
    return stars == 0 ? level > 2 : stars != 5 && level % 5 == 0;
}
