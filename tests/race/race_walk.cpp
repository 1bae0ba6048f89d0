#include "data/resource_holdings.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "menu/race_presence.h"
#include "races.h"
#include "rewards/currency_animator.h"
#include "support/least_replies.h"

WALK(aRaceIsJoinedWonAndClaimed)
{
    reachTheRaceOffer(walk, Language::Local);
    walk.picture("offer");
    joinTheRace(walk);
    QCOMPARE(walk.the<UserResourceManager>().goldenTicket->isActive(), true);
    walk.picture("start");
    walk.tap("close");

    walk.skipHours(0.4);
    earnRaceTokens(walk, 60);
    walk.until([&] { return walk.the<Preferences>().get<int>("RaceEventScore") == 60; });
    walk.picture("menu");
    walk.tap("race");
    walk.tap("racerCard");
    walk.see("profile");
    walk.back();
    walk.see("ownCard");
    walk.picture("racing");
    walk.tap("close");

    const int chests = walk.record().amount("goldChest");
    earnRaceTokens(walk, 50);
    walk.see("race > get_reward");
    walk.tap("race");
    walk.see("claim");
    walk.picture("won");
    walk.tap("claim");
    walk.see("reward");
    walk.clearTheWay();
    walk.gone("race");
    QCOMPARE(walk.record().amount("goldChest"), chests + 1);
    QCOMPARE(walk.the<UserResourceManager>().goldChest->amount(), chests + 1);
    QVERIFY(!walk.the<RacePresence>().isOn());
}

WALK(aRaceEndsUnderItsScreenAndIsLeftWithoutAPrize)
{
    reachTheRaceOffer(walk);
    joinTheRace(walk);
    walk.skipHours(3);
    walk.see("race_next_time");
    walk.picture("over");
    QVERIFY(walk.the<RacePresence>().isOn());
    walk.tap("raceScreen > close");
    walk.gone("raceScreen");
    walk.gone("race");
}
LEAST_REPLIES(aRaceEndsUnderItsScreenAndIsLeftWithoutAPrize, { "JoinRace", { "rewards" } }, { "GetRace", { "rewards" } });

WALK(aMatchFliesTheAirplaneOn)
{
    reachTheRaceOffer(walk);
    joinTheRace(walk);
    walk.tap("close");
    walk.tap("newGame");
    walk.tap("playOnline");
    for (int rule = 0; rule < 13; ++rule) {
        walk.tap("roll");
        walk.tap("rule" + QString::number(rule));
        walk.tap("play");
    }
    walk.tap("continue");
    walk.see("home");
    walk.picture("result");
    const QObject listener;
    bool isFlownOver = false;
    QObject::connect(&walk.the<DialogManager>(), &DialogManager::dialogOpened, &listener,
        [&] { isFlownOver = isFlownOver || walk.the<CurrencyAnimator>().isFlying(); });
    walk.tap("home");
    walk.clearTheWay();
    const int tokens = walk.record().amount("raceToken");
    QVERIFY(tokens > 0);
    walk.until([&] { return walk.the<Preferences>().get<int>("RaceEventScore") == tokens; });
    QVERIFY(!isFlownOver); // by what opens next
}
