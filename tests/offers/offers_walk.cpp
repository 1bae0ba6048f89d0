/*
 * Plays through the offers by taps, as a player would, and checks the outcome on the screen, in
 * UserData and in the server's record. A level or an empty purse brings an offer up, and buying it
 * passes through the test_purchase step. reachTheStarterPack leads to that step for both the fault
 * row and the walk with the paid receipt.
 */
#include "data/user_data.h"
#include "engine/preferences.h"
#include "offers/offers_manager.h"
#include "server/core/levels.h"
#include "support/fault_table.h"
#include "support/least_replies.h"

static void reachLevel(Walk& walk, int level)
{
    walk.record().set("LevelUp", "collected", QString::number(level));
    walk.give("exp", expFor(level));
}

static void reachTheStarterPack(Walk& walk)
{
    walk.start();
    reachLevel(walk, 2);
    walk.tap("offer > buy");
    walk.see("test_purchase");
}

// The initializer adds the row while statics are set up, so no walk has to call it.
static const bool boughtOffer = addFaultRow(
    "boughtOffer", { .command = "BookPurchase", .reach = reachTheStarterPack, .control = "buy", .asksAgain = true });

WALK(anOfferIsBoughtFromItsPopup)
{
    walk.start();
    QVERIFY(!walk.find("starterPack"));
    const int gems = walk.the<UserData>().gem();
    reachLevel(walk, 2);
    walk.see("offer > buy");
    walk.picture("popup");
    walk.tap("close");
    // A gift of 0 leaves the balance alone; a popup opening again would cover home in the picture.
    walk.give("gem", 0); // it opens by itself only once
    walk.pass(2);
    walk.picture("home");
    walk.tap("starterPack");
    walk.tap("offer > buy");
    walk.see("test_purchase");
    walk.tap("buy");
    walk.clearTheWay();
    QVERIFY(!walk.find("starterPack"));
    QCOMPARE(walk.the<UserData>().gem(), gems + 300);
    QCOMPARE(walk.record().amount("goldChest"), 1);

    // The purchase has to outlast a restart: the shop must not offer the pack again.
    walk.restart();
    walk.clearTheWay();
    QVERIFY(walk.the<OffersManager>().inShop().isEmpty());
}

WALK(theStarterPackMakesRoomForTheBoardEvent)
{
    walk.start();
    reachLevel(walk, 2);
    walk.tap("offer > close");
    walk.see("starterPack");
    reachLevel(walk, 10);
    walk.clearTheWay();
    walk.see("boardEvent");
    QVERIFY(!walk.find("starterPack"));
    walk.picture("home");
    walk.tap("bestOffer"); // it is still the best there is
    walk.see("offer > offer_starter_title");
}

WALK(aPushedOfferOpensAndRunsOut)
{
    walk.start({ .language = Language::Local });
    reachLevel(walk, 3);
    walk.tap("offer > close");
    // Takes the whole balance, leaving 0 gems, and the timed offer opens on its own.
    walk.give("gem", -walk.record().amount("gem"));
    walk.see("offer > offer_timed_title");
    walk.picture("popup");
    walk.tap("close");
    walk.tap("shop");
    walk.see("buyOffer2");
    walk.picture("shop");
    walk.tap("home");
    walk.tap("bestOffer");
    walk.see("offer > buy");
    // The time runs out while the popup is open, so it must close without a tap.
    walk.skipHours(2);
    walk.gone("offer");
    QVERIFY(!walk.find("bestOffer"));
    walk.see("starterPack");
}
LEAST_REPLIES(aPushedOfferOpensAndRunsOut, { "SBD_ActiveBundle", { "meta" } });

WALK(anOfferThatWasPaidComesThoughItIsOver)
{
    reachTheStarterPack(walk);
    walk.tap("cancel");
    // Read after the cancelled purchase, so the 300 gems can come from the receipt alone.
    const int gems = walk.record().amount("gem");
    const QString receipts = "test_store_receipts_" + QString::number(walk.the<UserData>().userID());
    walk.the<Preferences>().set(receipts, QString("bundle:1:paid")); // as if the server hadn't been reached
    walk.restart(80);
    walk.until([&] { return walk.record().amount("gem") == gems + 300; });
}
