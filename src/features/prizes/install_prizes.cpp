#include "install_prizes.h"

#include "kit/view_slots.h"
#include "link/reply_steps.h"
#include "match/match_result.h"
#include "menu/menu_ui_manager.h"
#include "pages/web_view_dialog.h"
#include "rewards/user_reward_manager.h"

void installPrizes(Game& game)
{
    auto& pending = game.the<UserRewardManager>();
    game.the<HomeSteps>().add(14, "pending rewards", [&pending](const ServerObjectMap& reply) {
        pending.initialize(readEach<UserPendingRewardData>(reply, "userRewards"));
        return true;
    });

    auto& menu = game.the<MenuUIManager>();
    menu.setPage(MenuUIManager::Rewards, "Prizes/RewardsPage");
    game.the<ViewSlots>().add(MatchResult::extrasSlot, 10, "Prizes/VictoryChests");
    QObject::connect(&menu, &MenuUIManager::tabChanged, &pending, [&menu, &pending] {
        if (menu.currentTab() == MenuUIManager::Rewards) pending.getUserPendingRewards(); // a tournament may have ended
    });
    QObject::connect(&game.the<ExternalLiveOps>(), &ExternalLiveOps::webDialogClosed, &pending,
        [&pending] { pending.getUserPendingRewards(); });
}
