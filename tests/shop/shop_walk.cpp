#include "chests/gift_opening_controller.h"
#include "data/resource_holdings.h"
#include "engine/preferences.h"
#include "kit/loading.h"
#include "kit/menu_indicators_manager.h"
#include "link/credentials.h"
#include "match/match.h"
#include "server/hubs/masters/masters.h"
#include "shop/shop_free_item.h"
#include "shop/shop_menu.h"
#include "support/least_replies.h"

#include <QQuickItem>

/** Takes what the reward screen shows, and sees that the game then holds what the server does. */
static void takeShopRewards(Walk& walk, Walk::Line line = Walk::Line::current())
{
    walk.see("reward", line);
    for (walk.pass(1, line); walk.sees("reward"); walk.pass(1, line))
        walk.tap("reward", line);
    walk.pass(2, line);
    const auto& held = walk.the<UserResourceManager>();
    for (const auto* holder :
        { held.gem, held.exp, held.ticket, held.diceToken, held.prizeRoadTicket, held.diceWorldTicket, held.goldChest })
        walk.check(holder->amount() == walk.record().amount(holder->resource().name),
            "They differ in " + holder->resource().name, line);
}

static void watchShopAd(Walk& walk)
{
    walk.see("ad");
    walk.pass(6);
    walk.tap("ad > continue");
}

WALK(freeGemsComeAfterAnAdAndAgainLater)
{
    walk.start();
    walk.the<Preferences>().set("new_user", 1);
    walk.restart();
    walk.until([&] { return walk.find("menu") && walk.the<Loading>().isOpen(); });
    QCOMPARE_GE(walk.the<MenuIndicatorsManager>().counts()[MenuIndicatorsManager::Shop], 2); // before the page is made
    const int gems = walk.record().amount("gem");
    walk.tap("shop");
    walk.picture("page");
    walk.tap("free_gems");
    walk.tap("ad > close"); // too early
    walk.tap("free_gems");
    QCOMPARE(walk.record().amount("gem"), gems);
    watchShopAd(walk);
    takeShopRewards(walk);
    QCOMPARE(walk.record().amount("gem"), gems + 10);
    walk.tap("free_tickets");
    takeShopRewards(walk);
    walk.tap("free_gems_waiting");
    walk.picture("waiting");

    walk.restart(3.99);
    walk.clearTheWay();
    walk.tap("shop");
    walk.see("free_gems_waiting");
    walk.pass(36);
    walk.tap("free_gems");
    watchShopAd(walk);
    takeShopRewards(walk);
    walk.see("free_tickets_waiting");

    walk.the<FreeItemTimes>().tickets = 0; // the server keeps its own time
    walk.tap("free_tickets");
    walk.see("free_ticket_item_already_collected");
    walk.tap("ok");
    walk.see("free_tickets_waiting");
}

WALK(theShopsAdAndAGiftPayOnce)
{
    walk.start();
    const int gems = walk.record().amount("gem");
    walk.tap("shop");
    walk.tap("shop_ad");
    watchShopAd(walk);
    takeShopRewards(walk);
    QVERIFY(walk.record().amount("gem") > gems);
    QVERIFY(!walk.find("shop_ad"));

    walk.record().change("gem", 7);
    GiftOpeningController::show(
        walk.game(), "congrates", "gift_body", "gift_head", { { RewardType::gem, 7 } }, ResourceSource::Gift, "");
    walk.give("ticket", 1); // the holdings that come meanwhile count the gift already
    walk.tap("chest_open");
    takeShopRewards(walk);
}

WALK(gemsFromInsideAMatchPayForAnExtraRoll)
{
    walk.start();
    walk.give("gem", -walk.record().amount("gem"));
    walk.tap("newGame");
    walk.tap("playOnline");
    const PlayerController& turn = *walk.the<Match>().turn();
    const auto rollUntil = [&](const std::function<bool()>& holds) {
        for (walk.see("roll"); !holds(); walk.pass(4))
            walk.tap(walk.sees("ok")                               ? "ok"
                    : turn.canHold() && turn.dice().first()->saved ? "die0"
                                                                   : "roll"); // a lucky hand is held whole
    };
    rollUntil([&] { return turn.rollCounter() == 4; });
    walk.tap("rule12");
    walk.tap("play");
    rollUntil([&] { return turn.rollCounter() == 3 && !turn.dice().first()->saved; });
    walk.see("get_more");
    walk.picture("get more");
    const QQuickItem& die = walk.see("die1"); // its holder ends just above the gems, which lead to the shop
    const QPoint lowerEdge = die.mapToScene(QPointF(die.width() / 2, die.height() - 44)).toPoint();
    QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, lowerEdge);
    QVERIFY(turn.dice()[1]->saved);
    QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, lowerEdge);

    walk.tap("roll");
    walk.see("gem_shop1");
    walk.picture("shop");
    walk.tap("gem_shop1");
    walk.picture("store");
    walk.tap("buy");
    walk.see("successful_trans");
    walk.tap("ok");
    takeShopRewards(walk);
    walk.tap("roll");
    walk.until([&] { return turn.rollCounter() == 4; });
    QCOMPARE(walk.record().amount("gem"), 75);
}

WALK(aBoughtChestHasASecondCard)
{
    walk.start({ .language = Language::Local });
    walk.tap("moreGems");
    walk.picture("gems");
    walk.tap("chest_shop2");
    walk.picture("info");
    walk.tap("chest_info > buy");
    walk.see("test_purchase");
    walk.tap("buy");
    walk.see("extra_card");
    walk.picture("cards");
    walk.tap("extra_card");
    watchShopAd(walk);
    walk.picture("extra card");
    QVERIFY(!walk.sees("extra_card"));
    walk.tap("chest_opening > collect");
    takeShopRewards(walk);
    QVERIFY(!walk.find("chest_opening"));
}

WALK(aGiftCodePaysForAMasterAndTickets)
{
    walk.start({ .language = Language::Turkish });
    walk.tap("shop");
    walk.tap("master_chest1");
    walk.tap("confirm");
    walk.type("gift_code", "  WelCome ");
    walk.tap("get_gift");
    takeShopRewards(walk);
    walk.clearTheWay();
    walk.type("gift_code", "welcome");
    walk.tap("get_gift");
    walk.see("gift_code_error_already_used");
    walk.tap("ok");
    walk.server().situations.refused << "GiftCodeHandler=closed_today"; // a reason that this game doesn't know
    walk.tap("get_gift");
    walk.see("unexpected_error_occured");
    walk.tap("ok");

    walk.tap("master_chest1");
    walk.tap("yes");
    walk.see("chest_opening > collect");
    walk.picture("master");
    walk.tap("chest_opening > collect");
    takeShopRewards(walk);
    QCOMPARE(walk.record().collection("diceMaster").size(), 1);

    walk.tap("moreTickets");
    walk.picture("tickets");
    walk.tap("tournament_tickets_1");
    walk.tap("yes");
    takeShopRewards(walk);
    walk.tap("ticket_world_pack3");
    walk.see("no_gem_shop");
    walk.tap("yes");
    walk.pass(2);
    QVERIFY(walk.sees("gem_shop1"));
}
LEAST_REPLIES(aGiftCodePaysForAMasterAndTickets, { "BuyFromShop", { "amount" } });

WALK(aMasterChestWithNothingNewCostsNothing)
{
    walk.start();
    for (const ServerMaster& master : ServerMaster::all())
        if (master.source() == "master_chest") walk.record().grant({ "diceMaster", master.id });
    walk.restart();
    walk.tap("shop");
    walk.see("no_master"); // before anybody collects tokens for it
    walk.picture("all masters");
    walk.tap("master_chest1");
    walk.tap("confirm");
    walk.give("diceToken", 30);
    walk.the<ShopMenu>().setHasAllMasters(false); // as when the last one has just come
    walk.tap("master_chest1");
    walk.tap("yes");
    walk.see("no_master");
    walk.tap("ok");
    walk.see("master_chest1");
    QCOMPARE(walk.the<UserResourceManager>().diceToken->amount(), 30);
    QCOMPARE(walk.record().amount("diceToken"), 30);
}

WALK(aServerThatFailsForAWhileLosesNoPayment)
{
    walk.start();
    const int gems = walk.record().amount("gem");
    walk.tap("shop");
    walk.tap("gem_shop2");
    walk.server().situations.refused = { "BookPurchase=server_error" };
    walk.tap("buy");
    walk.see("payment_waits");
    walk.pass(30);
    walk.tap("ok");
    walk.tap("gem_shop2"); // is paid already
    walk.see("payment_waits");
    walk.tap("ok");
    walk.tap("gem_shop1");
    walk.see("test_purchase");

    walk.server().situations.refused.clear();
    walk.server().situations.lost = { "BookPurchase" };
    walk.until([&] { return walk.record().amount("gem") > gems; });
    walk.server().situations.lost.clear();
    walk.see("successful_trans");
    walk.tap("ok");
    takeShopRewards(walk);
    QCOMPARE(walk.record().amount("gem"), gems + 250);
    walk.see("test_purchase"); // of the other one
}

/** The server has booked it, but the player logs out before the game hears so, and the game is closed. */
WALK(aPurchaseOutlivesTheLogin)
{
    walk.start();
    const int gems = walk.record().amount("gem");
    walk.tap("shop");
    walk.tap("gem_shop2");
    walk.server().situations.lost = { "BookPurchase" };
    walk.tap("buy");
    walk.until([&] { return walk.record().amount("gem") > gems; });
    auto& credentials = walk.the<Credentials>();
    const auto login = ServerObjectMap().put("username", credentials.userName()).put("password", credentials.password());
    credentials.wipe();
    credentials.switchTo(login);
    walk.server().situations.lost.clear();
    walk.restart();
    walk.tap("agree");
    walk.see("successful_trans");
    walk.tap("ok");
    takeShopRewards(walk);
    QCOMPARE(walk.record().amount("gem"), gems + 250);

    walk.restart();
    walk.see("menu");
    walk.pass(3);
    QVERIFY(!walk.find("successful_trans"));
}
