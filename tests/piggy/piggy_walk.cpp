/*
 * Plays the piggy bank from its unlocking to its purchase, its end and its release, against a test
 * server. The helpers raise the player's level, fill the piggy by lost matches told to the server
 * directly, and write a receipt for a payment that the server hasn't heard of. Most walks then
 * compare the gems in the server's record before and after. A gift of 0 gems brings the game up to
 * date after such changes, and also gives it a chance to deliver a waiting payment.
 */
#include "data/user_data.h"
#include "engine/preferences.h"
#include "link/service.h"
#include "piggy/piggy_service.h"
#include "purchases/shop.h"
#include "server/core/events.h"
#include "server/core/levels.h"
#include "support/fault_table.h"

/** At the level that unlocks it, and past the offer that comes on the way. */
static void startWithAPiggy(Walk& walk)
{
    walk.start();
    // The piggy must not be there yet, or its later appearance would say nothing about the level.
    QVERIFY(!walk.find("piggy"));
    walk.record().set("LevelUp", "collected", "4");
    walk.give("exp", expFor(4));
    walk.tap("offer > close");
}

/** Behind the game's back, and without the bonus that is offered after some matches. Each brings 15 gems. */
static void fillPiggyUp(Walk& walk, int matches = 18)
{
    walk.server().situations.lost = { "ExtraAd_Show" };
    // A piggy starts with 30 gems, so 18 matches make 30 + 18 x 15 = 300, which is full, and 10
    // matches make 180.
    for (int match = 0; match < matches; ++match) // lost ones, which leave the win track alone
        walk.server().tell(GameFinished { walk.record().id(), GameKind::Online, "lose" });
    walk.give("gem", 0);
}

/** As if the server hadn't been reached. */
static void payUnheard(Walk& walk)
{
    // The receipts are kept under the player's id, and the shop gives the id of the piggy's item.
    // With the state "paid", the purchase is taken up again at the next contact with the server.
    const QString receipts = "test_store_receipts_" + QString::number(walk.the<UserData>().userID());
    const int item = walk.the<Shop>().itemOf(ShopItemType::piggy)->id;
    walk.the<Preferences>().set(receipts, QString("piggy:%1:paid").arg(item));
}

static void reachTheLastChance(Walk& walk)
{
    // The piggy lasts one hour and has to be filled within it. The jump of 1.1 hours, or 66
    // minutes, then leaves a full piggy whose time is over.
    walk.server().options.set("piggy-hours", "1");
    startWithAPiggy(walk);
    fillPiggyUp(walk);
    walk.see("piggyBank > full_piggy_break");
    walk.skipHours(1.1);
    walk.see("piggyBank > last_chance");
}

static const bool releasedPiggy
    = addFaultRow("releasedPiggy", { .command = "ReleasePiggy", .reach = reachTheLastChance, .control = "release" });

WALK(thePiggyIsFilledAndBought)
{
    startWithAPiggy(walk);
    walk.tap("piggy");
    walk.tap("piggyBank > buy");
    // The 30 gems at the start aren't enough to buy it.
    walk.see("piggy_not_enough_gems");
    walk.tap("ok");
    walk.picture("empty");
    walk.tap("close");

    walk.tap("newGame");
    walk.tap("playOnline");
    for (int rule = 0; rule < 13; ++rule) {
        walk.tap("roll");
        walk.tap("rule" + QString::number(rule));
        walk.tap("play");
    }
    walk.until([&] { return walk.find("resultPiggy") && walk.the<PiggyService>().gems() > 30; });
    walk.picture("result");
    walk.tap("continue");
    walk.tap("home");
    walk.clearTheWay();

    fillPiggyUp(walk);
    walk.see("piggyBank > full_piggy_break"); // by itself
    const int gems = walk.the<UserData>().gem();
    walk.tap("piggyBank > buy");
    walk.see("test_purchase");
    walk.tap("buy");
    walk.clearTheWay();
    QCOMPARE(walk.the<UserData>().gem(), gems + 300);
    QCOMPARE(walk.record().amount("gem"), gems + 300);
    // The purchase pays the full 300 and starts the piggy again at 30, so its button stays in the
    // menu.
    QCOMPARE(walk.the<PiggyService>().gems(), 30);
    walk.see("piggy");
}

WALK(aPiggyThatHasEndedIsGivenUp)
{
    reachTheLastChance(walk);
    walk.restart();
    walk.see("piggyBank > last_chance");
    walk.picture("lastChance");
    walk.server().situations.refused = { "ReleasePiggy" };
    walk.tap("release");
    walk.see("piggy_release_failed");
    // A refused release must leave the piggy and its gems as they were, so that the player can try
    // again.
    QVERIFY(walk.the<PiggyService>().isFull());

    walk.server().situations.refused.clear();
    walk.tap("ok");
    walk.tap("release");
    walk.tap("ok");
    walk.gone("piggyBank");
    walk.give("gem", 0);
    QVERIFY(!walk.the<PiggyService>().isFull());
    QVERIFY(!walk.find("piggy"));

    // The payment counts although the piggy has been released since, and still brings the 300 gems
    // it held.
    payUnheard(walk); // before it was given up
    const int gems = walk.record().amount("gem");
    walk.give("gem", 0);
    walk.see("purchase_success");
    QCOMPARE(walk.record().amount("gem"), gems + 300);
}

WALK(aPiggyThatWasPaidComesThoughAnotherHasTakenItsPlace)
{
    walk.server().options.set("piggy-hours", "1");
    startWithAPiggy(walk);
    fillPiggyUp(walk, 10);
    payUnheard(walk);
    const int gems = walk.record().amount("gem");
    // Two hours later the piggy of one hour has ended and a new one is on offer. The payment must
    // still bring the 180 gems of the old one.
    walk.restart(2);
    walk.see("purchase_success");
    QCOMPARE(walk.record().amount("gem"), gems + 180);
    QVERIFY(walk.the<PiggyService>().isOnOffer());
}

WALK(aPaymentWhoseAnswerIsLostWaits)
{
    reachTheLastChance(walk);
    // HomeData is lost too, since it could otherwise tell the game that the purchase went through.
    walk.server().situations.lost = { "BookPurchase", "HomeData" };
    walk.tap("piggyBank > buy");
    walk.see("test_purchase");
    walk.tap("buy");
    // Waits until the service gives up on the answer, after which the player is told that the
    // payment is waiting.
    walk.pass(Service::patience);
    walk.see("payment_waits");
    walk.picture("waits");

    walk.give("gem", 0); // in vain
    walk.server().situations.lost.clear();
    walk.give("gem", 0);
    walk.see("purchase_success");
    // The first tap closes the news of the purchase, the second the notice beneath it.
    walk.tap("ok");
    walk.tap("ok");
    walk.gone("payment_waits");
    walk.gone("piggyBank"); // it has nothing more to sell
}
