#include "collection/dialog_collection.h"
#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "link/home_data.h"
#include "menu/menu_ui_manager.h"
#include "server/core/waiting_rewards.h"
#include "server/features/collection/owned.h"
#include "server/hubs/masters/masters.h"
#include "support/least_replies.h"
#include "support/scroll_time.h"

#include <QQuickItem>
#include <QQuickWindow>
#include <ctime>

static void openCollection(Walk& walk)
{
    walk.tap("options");
    walk.tap("collectables");
    walk.see("collection > coverCount");
    QVERIFY(walk.sees("collection > machine1")); // the list opens at its beginning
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
    QCOMPARE(walk.the<UserResourceManager>().diceToken->amount(), 0);

    walk.the<RouteManager>().open("Match/New");
    walk.tap("roll");
    walk.pass(2);
    walk.picture("on the table");
}

WALK(anEmptyMachineTakesNoTokens)
{
    walk.start({ .veteran = true });
    PlayerRecord player = walk.record();
    for (int cover = 1; cover <= coverCount(); ++cover)
        if (!player.has("diceCover", cover)) player.grant({ "diceCover", cover });
    const int tokens = player.amount("diceToken");
    openCollection(walk);
    walk.tap("machine1");
    walk.tap("draw");
    walk.see("no_cover");
    QCOMPARE(walk.record().amount("diceToken"), tokens);
    QCOMPARE(walk.the<UserResourceManager>().diceToken->amount(), tokens);
}

WALK(theRewardsPageShowsTheActiveMachines)
{
    walk.start();
    walk.tap("rewards");
    walk.the<MenuUIManager>().hideHint();
    walk.see("machine1");
    const auto tell = [&](bool available) {
        walk.server().add(Handler("HomeData").always([available](Player&, const ServerObjectMap&) {
            const auto state = ServerObjectMap().put("available", available).put("actives", std::vector<qint32> { 2, 9 });
            return accept().put("diceMachineState", state);
        }));
        walk.the<HomeData>().request();
    };
    tell(true);
    walk.gone("machine1");
    walk.see("machine2");
    walk.picture("one machine");
    tell(false);
    walk.gone("machine2");

    walk.the<RouteManager>().open("Collection/0"); // which has them all
    walk.see("collection > machine1");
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

    walk.server().situations.lost = QStringList { "SetDiceCover" }; // the mark moves with the tap, and back
    const auto isMarked = [&](const char* cover) { return walk.found(cover).property("equipped").toBool(); };
    QVERIFY(isMarked("collection > cover3"));
    walk.tap("cover2");
    walk.tap("select");
    QVERIFY(isMarked("collection > cover2"));
    walk.tap("ok");
    QVERIFY(isMarked("collection > cover3"));
    walk.server().situations.lost.clear();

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

WALK(aMasterFromTheChestIsInItsAlbum)
{
    walk.start();
    walk.give("diceToken", 30);
    walk.the<RouteManager>().open("Collection/2");
    walk.tap("album1");
    walk.tap("findMasters");
    walk.tap("master_chest1");
    walk.tap("yes");
    walk.tap("chest_opening > collect");
    walk.see("reward");
    walk.clearTheWay();

    const auto owned = walk.record().collection("diceMaster");
    QCOMPARE(owned.size(), 1);
    const ServerMaster won = ServerMaster::where(&ServerMaster::id, owned.begin()->first).at(0);
    walk.the<RouteManager>().open("Collection/2");
    walk.tap("album" + QString::number(won.albumId));
    const QString tile = "album > master" + QString::number(won.id);
    walk.until([&] { return walk.find(tile); });
    QVERIFY(walk.find(tile)->property("unlocked").toBool());
    walk.picture("album");
}
LEAST_REPLIES(
    aMasterFromTheChestIsInItsAlbum, { "GetAlbums", { "diceWorldAlbum", "diceWorldMasters", "diceWorldAlbumTimer" } });

/** Pulls the pager at 250 units a second, which is no swipe, and lets go after a rest of so many seconds. */
static void pullSlowly(Walk& walk, int by, double rest)
{
    QQuickItem& pager = walk.found("pager");
    QPoint finger = pager.mapToScene({ by < 0 ? 900.0 : 180.0, 260 }).toPoint();
    QTest::mousePress(pager.window(), Qt::LeftButton, {}, finger);
    for (int moves = std::abs(by) / 10; moves > 0; --moves) {
        walk.pass(0.04);
        finger.rx() += by < 0 ? -10 : 10;
        QTest::mouseMove(pager.window(), finger, 40);
    }
    walk.pass(rest);
    QTest::mouseRelease(pager.window(), Qt::LeftButton, {}, finger);
    walk.pass(1);
}

WALK(aSlowPullTurnsAPageAndARestCloses)
{
    walk.start({ .veteran = true });
    openCollection(walk);
    for (const QStringList& way : { QStringList { "info" }, { "cover1" }, { "masters", "master1" } }) {
        for (const QString& name : way)
            walk.tap(name);
        walk.see("next");
        walk.pass(1);
        for (const auto& [by, page] : { std::pair { -300, 0 }, { -700, 1 }, { 700, 0 } }) {
            pullSlowly(walk, by, 0);
            walk.check(walk.find("pager"), way.last() + " has closed");
            QCOMPARE(walk.found("pager").property("current"), page);
        }
        pullSlowly(walk, -300, 0.4);
        QVERIFY(!walk.find("pager") && walk.sees("collection"));
    }
}

WALK(fiveHundredMastersScroll)
{
    walk.start();
    walk.the<RouteManager>().open("Collection/1");
    walk.see("master1");
    QVariantList masters;
    for (int place = 0; place < 500; ++place)
        masters << QVariantMap { { "id", 1 + place % 27 }, { "albumId", 1 + place % 3 }, { "unlocked", place % 2 == 0 } };
    walk.the<DialogManager>().opened<DialogCollection>()->setProperty("masters", masters);
    walk.pass(1);

    QQuickItem& grid = walk.found("masterGrid");
    tellScrollTime(walk, grid, 250);
    QVERIFY(grid.property("contentItem").value<QQuickItem*>()->childItems().size() < 80); // only those in sight exist
}
