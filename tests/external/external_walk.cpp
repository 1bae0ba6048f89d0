#include "rewards/user_reward_manager.h"
#include "server/core/waiting_rewards.h"
#include "support/walk.h"

#include <QQuickItem>
#include <QQuickWindow>

WALK(anEventOpensItsPage)
{
    walk.start({ .language = Language::Arabic });
    walk.see("externalEvent");
    walk.picture("icon");
    walk.tap("externalEvent");
    walk.seeInRealTime("page");
    for (int frame = 0; frame < 8; ++frame) { // the engine draws only while the window does
        walk.see("page").window()->grabWindow();
        QTest::qWait(100);
    }
    walk.picture("page");
    const auto pending = [&] { return walk.the<UserRewardManager>().rewards().size(); };
    const auto before = pending();
    WaitingRewards(walk.record()).add("AlbumReward", "1", { { "gem", 5 } }); // won out there
    walk.tap("web > close");
    walk.see("menu");
    walk.until([&] { return pending() == before + 1; });
}
