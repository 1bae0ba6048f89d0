#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "link/home_data.h"
#include "menu/menu_carousel.h"
#include "menu/menu_ui_manager.h"
#include "mission/daily_mission.h"
#include "mission/mission_dialogs.h"
#include "mission/mission_flow.h"
#include "server/core/events.h"
#include "support/fault_table.h"
#include "support/least_replies.h"

#include <QQuickItem>

/** The first mission asks for ten games. */
static void finishMissionGames(Walk& walk, int games)
{
    for (int i = 0; i < games; ++i)
        walk.server().tell(GameFinished { walk.record().id(), GameKind::Duel, "lose" });
    walk.the<HomeData>().request();
}

/** Games also bring ads and offers. */
static void closeOthersUntil(Walk& walk, const QString& name)
{
    for (;;) {
        walk.until([&] { return walk.sees(name) || walk.sees("close"); });
        if (walk.sees(name)) return;
        walk.back();
        walk.pass(0.5);
    }
}

static void reachTheFirstMission(Walk& walk)
{
    walk.start({ .height = 1920 });
    walk.restart(24);
    walk.see("daily_mission_title_1");
    walk.clearTheWay();
}

static void reachTheMissionGift(Walk& walk)
{
    reachTheFirstMission(walk);
    finishMissionGames(walk, 4);
    closeOthersUntil(walk, "open");
}

static void reachTheMissionWheel(Walk& walk)
{
    reachTheMissionGift(walk);
    for (int gift = 0; gift < 2; ++gift) {
        closeOthersUntil(walk, "open");
        walk.tapTwice("open");
        walk.see("reward");
        walk.tap("ok");
        finishMissionGames(walk, 3);
    }
    closeOthersUntil(walk, "wheel");
}

WALK(aMissionEndsWithItsWheelAndMidnightBringsTheNext)
{
    reachTheMissionWheel(walk);
    const auto& mission = walk.the<DailyMission>();
    walk.back(); // doesn't close it
    const auto holdings = [&] {
        std::vector<int> held;
        for (const char* name : { "gem", "ticket", "diceToken", "gem", "ticket", "silverChest" })
            held.push_back(walk.record().amount(name));
        return held;
    };
    const std::vector<int> held = holdings();
    walk.tap("collect");
    walk.pass(4.6);
    const double slot = (walk.found("wheel").property("angle").toDouble() - 1440) / 60;
    QCOMPARE(slot, double(int(slot)));
    const size_t won = size_t(slot);
    QCOMPARE(holdings().at(won) - held.at(won), mission.getDailyMission().fortuneWheelRewards.at(won).count);
    walk.see("reward");
    walk.clearTheWay();
    walk.pass(3);
    QVERIFY(mission.isCompleted());
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));

    walk.skipHours(24);
    closeOthersUntil(walk, "missionInfo > daily_mission_title_2");
    walk.tap("missionInfo > milestone0");
    walk.picture("info");
    QVERIFY(walk.find("giftBubble"));
    walk.tap("missionInfo > milestone2");
    QVERIFY(!walk.find("giftBubble")); // a tap elsewhere has closed it
    walk.picture("preview");
    QCOMPARE(walk.the<DialogManager>().opened<WheelOfFortune>()->property("wheelID").toInt(), 3); // harder, so better
    walk.tap("spin");
    walk.see("wheel_info");
}
LEAST_REPLIES(
    aMissionEndsWithItsWheelAndMidnightBringsTheNext, { "DM_ReloadMissionData", { "userDailyMissionCurrentStatus" } });

WALK(progressBringsTheMissionsBannerForward)
{
    reachTheFirstMission(walk);
    auto& carousel = walk.the<MenuCarousel>(); // the tournaments leave no room for this banner
    carousel.add(1, []() -> std::vector<CarouselBanner> {
        return { { "other", "Giftgrab/GiftGrabBanner" }, { "mission", "Mission/MissionBanner" } };
    });
    carousel.refresh();
    carousel.moveTo("other");
    walk.tap("shop");
    finishMissionGames(walk, 1);
    walk.until([&] { return walk.the<MissionFlow>().sliderValue() == 10; });
    QCOMPARE(walk.the<MenuUIManager>().currentTab(), MenuUIManager::Shop); // where the player has gone
    walk.tap("home");
    QCOMPARE(carousel.selectedKey(), "mission");
    walk.see("missionBanner");
    walk.until([&] { return walk.found("missionBanner").property("percent") == 10; });
    walk.picture("banner");
}

static const bool missionGiftRow = addFaultRow(
    "missionGift", { .command = "DM_CollectReward", .reach = reachTheMissionGift, .control = "open", .asksAgain = true });
static const bool missionWheelRow = addFaultRow("missionWheel",
    { .command = "DM_CollectReward", .reach = reachTheMissionWheel, .control = "collect", .asksAgain = true });
