#include "data/reward_conversion.h"
#include "data/user_data.h"
#include "match/match_result.h"
#include "menu/menu_ui_manager.h"
#include "rewards/user_reward_manager.h"
#include "server/core/waiting_rewards.h"
#include "support/fault_table.h"
#include "support/least_replies.h"

static void openTheRewards(Walk& walk)
{
    walk.tap("rewards");
    walk.the<MenuUIManager>().hideHint();
}

static void reachAWaitingReward(Walk& walk)
{
    walk.start();
    WaitingRewards(walk.record()).add("General", "comeback_gift", { { "gem", 25 }, { "goldChest", 2 } });
    openTheRewards(walk);
}

static const bool waitingReward
    = addFaultRow("waitingReward", { .command = "CollectUserReward", .reach = reachAWaitingReward, .control = "collect" });

WALK(waitingRewardsAreCollected)
{
    walk.start();
    WaitingRewards waiting(walk.record());
    waiting.add("TournamentReward", R"({"identifier": "3x_cup_3", "rank": 25, "tournament_id": 7})",
        { { "gem", 40 }, { "physical", 1 } });
    waiting.add(
        "TournamentReward", R"({"identifier": "pirate_cove", "rank": 1, "tournament_id": 8})", { { "goldChest", 2 } });
    waiting.add("AlbumReward", "2", { { "ticket", 3 } });
    const int gems = walk.the<UserData>().gem();
    openTheRewards(walk);
    walk.see("Rank 25: 3x_cup 3");
    walk.see("First place: Pirate Cove");
    walk.picture("waiting");
    QCOMPARE(walk.the<UserRewardManager>().getTournamentReward(8)->id, 2);

    for (int left = 2; left >= 0; --left) {
        walk.tap("collect");
        walk.see("reward");
        walk.clearTheWay();
        QCOMPARE(int(waiting.all().size()), left);
    }
    walk.see("no_pending_reward");
    walk.picture("collected");
    QCOMPARE(walk.the<UserData>().gem(), gems + 40);
    QCOMPARE(walk.openedLinks().size(), 1); // for the prize that comes by post
    QVERIFY(!walk.the<UserRewardManager>().getTournamentReward(8));

    walk.tap("silverChest > look");
    walk.tap("close");
    walk.tap("goldChest > openAll");
    walk.see("reward");
    QCOMPARE(walk.record().amount("goldChest"), 0);
}
LEAST_REPLIES(waitingRewardsAreCollected, { "CollectUserReward", { "title" } });

WALK(whoeverSeldomCollectsFindsTheOlderPrizesInOne)
{
    walk.start();
    WaitingRewards waiting(walk.record());
    waiting.add("TournamentReward", R"({"identifier": "jungle_temple", "rank": 1})", { { "physical", 1 } });
    for (int day = 0; day < 400; ++day)
        waiting.add("TournamentReward", R"({"identifier": "pirate_cove", "rank": 2})", { { "gem", 10 }, { "ticket", 1 } });
    const int gems = walk.the<UserData>().gem(), tickets = walk.record().amount("ticket");
    openTheRewards(walk);
    walk.see("earlier_prizes");
    walk.see("First place: Jungle Temple"); // comes by post, and alone
    walk.picture("a year");
    for (size_t left = walk.the<UserRewardManager>().rewards().size(); left > 0; --left) {
        walk.tap("collect");
        walk.see("reward");
        walk.clearTheWay();
    }
    QCOMPARE(walk.the<UserData>().gem(), gems + 4000);
    QCOMPARE(walk.record().amount("ticket"), tickets + 400);
}

WALK(aSocialLinkOnThePagePaysOnce)
{
    walk.start({ .language = Language::Local });
    const int gems = walk.record().amount("gem");
    openTheRewards(walk);
    walk.tap("social_group");
    walk.see("reward");
    walk.clearTheWay();
    QCOMPARE(walk.the<UserData>().gem(), gems + 10);
    QCOMPARE(walk.openedLinks().size(), 1);
    walk.see("social_pictures");
    QVERIFY(!walk.find("social_group"));
}

WALK(victoryChestsOpenOnTheResult)
{
    walk.start();
    walk.give("silverChest", 2);
    const auto won
        = toChanges(walk.game(), { { RewardType::gem, 3 }, { RewardType::exp, 25 }, { RewardType::chest, 2, 1 } });
    MatchResult::show(walk.game(), { .result = MatchResult::Win, .score = 240, .opponentScore = 198, .rewards = won });
    walk.tap("continue");
    walk.see("open_chest");
    walk.picture("chests");
    for (int chest = 0; chest < 2; ++chest) {
        walk.tap("open_chest");
        walk.tap("chest_opening > collect");
        walk.see("reward");
        walk.pass(1);
        walk.tap("reward");
        walk.until([&] { return walk.find("flying"); });
        walk.pass(2);
        compareHoldings(walk);
    }
    walk.gone("open_chest");
    walk.pass(1);
    walk.picture("opened");
    QCOMPARE(walk.record().amount("silverChest"), 0);
}

WALK(aVictoryChestThatOpensUnseenLeavesTheResult)
{
    walk.start();
    walk.give("silverChest", 1);
    const auto won = toChanges(walk.game(), { { RewardType::chest, 1, 1 } });
    MatchResult::show(walk.game(), { .result = MatchResult::Win, .rewards = won });
    walk.tap("continue");
    walk.server().situations.lost = { "OpenChest" };
    walk.tap("open_chest");
    walk.tap("ok");
    walk.gone("open_chest");
    compareHoldings(walk);
}
