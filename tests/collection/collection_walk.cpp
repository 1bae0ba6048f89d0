#include "data/user_data.h"
#include "kit/route_manager.h"
#include "server/core/waiting_rewards.h"
#include "support/walk.h"

static void openCollection(Walk& walk)
{
    walk.tap("options");
    walk.tap("collectables");
}

WALK(aCoverIsDrawnEquippedAndRolled)
{
    walk.start();
    openCollection(walk);
    walk.tap("machine1");
    walk.tap("draw");
    walk.see("get_token_info");
    walk.back();
    walk.give("diceToken", 10);
    walk.picture("machine");
    walk.tap("draw");
    walk.see("keep");
    walk.drag("die", { 200, 100 });
    walk.picture("won");
    walk.tap("select");
    walk.tap("machineScene > close");
    walk.clearTheWay();
    const int cover = walk.the<UserData>().diceCover();
    QVERIFY(cover > 1 && walk.record().has("diceCover", cover));
    QCOMPARE(walk.the<UserData>().diceToken(), 0);

    walk.the<RouteManager>().open("Match/New");
    walk.tap("roll");
    walk.pass(2);
    walk.picture("on the table");
}

WALK(theCollectionIsLeafedThrough)
{
    walk.start({ .language = Language::Local, .veteran = true });
    openCollection(walk);
    walk.see("cover2");
    walk.picture("covers");
    walk.tap("cover2");
    walk.drag("die", { 300, 0 }); // spins it, and turns no page
    walk.tap("next");
    walk.picture("a cover");
    walk.tap("select");
    walk.until([&] { return walk.the<UserData>().diceCover() == 3; });

    walk.tap("masters");
    walk.see("master2");
    walk.picture("masters");
    walk.tap("master2");
    walk.tap("masterFace");
    walk.see("speech");
    walk.picture("a master");
    walk.gone("speech");
    walk.back();
    walk.tap("info");
    walk.tap("slides > next");
    walk.picture("slides");
    walk.back();

    for (int copies = 0; copies < 2; ++copies)
        walk.record().grant({ "diceMaster", 3 });
    walk.give("gem", 0);
    QCOMPARE(std::ranges::count(WaitingRewards(walk.record()).all(), "MasterSetReward", &WaitingReward::type), 1);
    walk.tap("albums");
    walk.see("album1");
    walk.picture("albums");
    walk.tap("album1");
    walk.see("album > collected");
    walk.picture("an album");
}
