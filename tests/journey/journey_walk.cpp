#include "data/user_data.h"
#include "server/core/levels.h"
#include "support/fault_table.h"

static void reachTheFirstTier(Walk& walk)
{
    walk.start();
    walk.record().set("LevelUp", "collected", "3");
    walk.record().grant({ "exp", expFor(3) });
    walk.restart();
    walk.clearTheWay();
}

static const bool journeyClaim = addFaultRow(
    "journeyClaim", { .command = "ClaimTiers", .reply = "Journey", .reach = reachTheFirstTier, .control = "journeyBar" });

WALK(aNewLevelUnlocksAFeature)
{
    walk.start();
    walk.tap("journeyBar");
    walk.see("journey > info");
    walk.picture("seabed");
    walk.tap("journey > close");

    walk.give("exp", expFor(3));
    for (int level = 2; level <= 3; ++level) {
        walk.tap("levelUp > collect");
        walk.tap("reward > ok");
    }
    walk.until([&] { return walk.find("journey > info"); });
    walk.tap("reward > ok");
    walk.see("newFeature > collect");
    walk.picture("feature");
    walk.tap("newFeature > collect");
    walk.until([&] { return walk.find("newFeature") && !walk.find("journey > info"); }); // it makes way for the flight
    walk.clearTheWay();
    walk.see("giftGrab");
    walk.picture("menu");
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
}
