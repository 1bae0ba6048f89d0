#include "data/user_data.h"
#include "levelup/level_up_controller.h"
#include "menu/menu_ui_manager.h"
#include "rewards/menu_currency_animation.h"
#include "server/core/levels.h"
#include "support/fault_table.h"

#include <QSignalSpy>

static void reachANewLevel(Walk& walk)
{
    walk.start();
    walk.give("exp", expFor(2));
}

static const bool levelReward = addFaultRow("levelReward",
    { .command = "CollectLevelReward",
        .reply = "User",
        .reach = reachANewLevel,
        .control = "levelUp > collect",
        .asksAgain = true });

WALK(aLevelCountsThoughItsAnswerWasLost)
{
    reachANewLevel(walk);
    const QSignalSpy leveledUp(&walk.the<LevelUpController>(), &LevelUpController::leveledUp);
    walk.server().situations.lost = { "CollectLevelReward" };
    walk.tap("levelUp > collect");
    walk.tap("ok");
    walk.gone("levelUp");
    QCOMPARE(leveledUp.count(), 1);
}

WALK(twoLevelsAreGainedAtOnce)
{
    walk.start();
    const int gems = walk.the<UserData>().gem();
    const QSignalSpy leveledUp(&walk.the<LevelUpController>(), &LevelUpController::leveledUp);
    walk.the<MenuUIManager>().scrollTo(MenuUIManager::Shop);
    walk.give("exp", expFor(3));
    walk.see("levelUp > 2");
    walk.give("exp", 1); // queues nothing more
    walk.picture("level");

    walk.server().situations.refused = { "CollectLevelReward" };
    walk.tap("collect");
    walk.see("level_reward_refused");
    walk.server().situations.refused = { "ClaimTiers" }; // the journey has a walk of its own
    walk.tap("ok");
    walk.tap("collect");
    walk.tap("reward");

    walk.see("levelUp > 3");
    QVERIFY(!walk.the<MenuCurrencyAnimation>().isFlying());
    walk.tap("collect");
    walk.see("reward");
    QCOMPARE(leveledUp.count(), 0);
    walk.tap("reward");
    walk.until([&] { return leveledUp.count() == 1; });
    QCOMPARE(walk.the<MenuUIManager>().currentTab(), MenuUIManager::Home);
    QCOMPARE(walk.the<UserData>().gem(), gems + rewardFor(2) + rewardFor(3));
    QCOMPARE(walk.record().amount("gem"), walk.the<UserData>().gem());
}
