/*
 * Plays the battle pass through the game's own controls against a test server, and compares what
 * the screen shows with the player's record there. The helpers set up the season before the game
 * starts, then move the clock in short steps or play a whole match; the functions that reach a
 * certain control serve both the walks and the fault rows. Where a walk changes the record
 * directly, it gives 0 gems afterwards, which makes the game hear of the change. The last walks
 * look for the currency in other kinds of match.
 */
#include "../deckgrid/deck_steps.h"
#include "../duel/duel_steps.h"
#include "../levels/level_steps.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_manager.h"
#include "kit/route_manager.h"
#include "link/service.h"
#include "pass/battle_pass_live_ops_content.h"
#include "pass/battle_pass_manager.h"
#include "pass/battle_pass_panel.h"
#include "server/features/pass/pass_season.h"
#include "support/fault_table.h"
#include "support/least_replies.h"
#include "support/scroll_time.h"
#include "tournaments/tournament_games.h"

/** The veteran has reached three tiers, and knows the panel. */
static void startSeason(Walk& walk, int tiers = 30, double hours = 672)
{
    // Both options go in before the start, so that the season the game loads is already made to
    // them. The default of 672 hours is 28 days.
    walk.server().options.set("pass-tiers", QString::number(tiers));
    walk.server().options.set("pass-hours", QString::number(hours));
    walk.start({ .veteran = true });
    // With this mark the first opening of the panel goes without its introduction, which would
    // otherwise stand in the way of the taps. The remembered level 3 matches the tiers the veteran
    // has reached.
    walk.the<Preferences>().set("battle_pass_1_introduced", 1);
    walk.the<BattlePassManager>().setPreviousPlayerLevel(3);
}

/** In steps that are too short for the connection to lapse. */
static void skipPassTimeTo(Walk& walk, qint64 end)
{
    // A step is 5 seconds at most, and the last one goes 1 ms past the end, so the loop can't stop
    // just short of it. With 12'000 ms to go, the steps are 5000, 5000 and 2001, less whatever the
    // short runs between them use up. Those runs let the game and the server talk before the clock
    // jumps again.
    while (walk.server().now() < end) {
        walk.skipHours(double(std::min<qint64>(end - walk.server().now() + 1, 5000)) / 3600'000);
        walk.pass(0.1);
    }
}

static void skipToSeasonsEnd(Walk& walk, double secondsBefore)
{
    // The finish time is in milliseconds, so 4 seconds before it means 4000 less. With 0 the clock
    // ends up just past the finish, and the season is over.
    skipPassTimeTo(walk, walk.the<BattlePassManager>().battlePassData().finishTime - qint64(secondsBefore * 1000));
}

/** Plays a sheet with marks from top to bottom, until the result shows what that has earned. */
static void playForThePass(Walk& walk)
{
    // Thirteen turns fill the sheet, one rule each, and only then does the result come.
    for (int turn = 0; turn < 13; ++turn) {
        walk.tap("roll");
        QVERIFY(walk.find("passMark"));
        // The rules can be chosen only after the roll has come to rest.
        walk.until([&] { return walk.the<Match>().turn()->canHold(); });
        // The local variable keeps the list alive for the iterator that is used below.
        const auto rules = walk.the<Match>().board()->rules();
        const auto rule = std::ranges::find_if(rules, &RuleController::isSelectable);
        // A failed check returns from this helper alone, but it does so before the iterator is
        // dereferenced.
        QVERIFY(rule != rules.end());
        walk.tap("rule" + QString::number((*rule)->ruleIndex()));
        if ((*rule)->property("carriesCurrency").toBool()) // the sign comes with the choice already
            walk.until([&] { return walk.find("passMarkSign"); });
        if (turn == 9) walk.picture("marks");
        walk.tap("play");
    }
    walk.until([&] { return walk.find("resultPass"); });
    walk.picture("result");
}

static void reachTheTiers(Walk& walk)
{
    startSeason(walk);
    walk.tap("passBar");
}

static void reachTheLuckyWheel(Walk& walk, double hours = 672)
{
    startSeason(walk, 3, hours);
    // Premium is written straight into the server's record, without a purchase. The gift of no
    // gems must follow, or the game would still take the player for one without premium when the
    // wheel opens.
    PlayerRecord player = walk.record();
    auto progress = PassProgress::of(player);
    progress.premium = true;
    player.save(progress);
    walk.give("gem", 0);
    walk.tap("passBar");
    walk.tap("luckyWheel");
}

static void reachTheLeftOutPrizes(Walk& walk)
{
    // The season lasts 0.1 hours, or 6 minutes, and the game comes back after 0.15 hours, or 9
    // minutes. The season has thus ended while the player was away, and its unclaimed prizes are
    // waiting.
    startSeason(walk, 30, 0.1);
    walk.restart(0.15);
}

// The rows are added while the program's static variables are set up, before a test runs. The
// variables exist only to make that call.
static const bool passTier = addFaultRow(
    "passTier", { .command = "ClaimTierReward", .reply = "BattlePass", .reach = reachTheTiers, .control = "free0" });
static const bool passWheel = addFaultRow("passWheel",
    { .command = "SpinLuckyWheel",
        .reply = "BattlePass",
        .reach = [](Walk& walk) { reachTheLuckyWheel(walk); },
        .control = "spin" });
// The prizes are on the screen before the player does anything, so the control is the claim button
// of their dialog and not one in the pass panel.
static const bool passLeftOut = addFaultRow("passLeftOut",
    { .command = "GetUnclaimedRewards",
        .reply = "BattlePass",
        .reach = reachTheLeftOutPrizes,
        .control = "leftOutPrizes > claim",
        .asksAgain = true });

WALK(aMatchOpensATier)
{
    walk.server().situations.lost = { "ExtraAd_Show" };
    startSeason(walk);
    walk.tap("newGame");
    walk.tap("playOnline");
    playForThePass(walk);
    walk.tap("continue");
    walk.tap("home");
    walk.clearTheWay();
    walk.picture("menu");

    const auto& pass = walk.the<BattlePassManager>();
    walk.tap("passBar");
    walk.until([&] { return walk.the<DialogManager>().opened<BattlePassPanel>(); });
    // The panel opens at the remembered level 3 although the match has already raised the real
    // one, so that the rise can be shown. Tiers count from 0, so free3 is the fourth, the one just
    // reached.
    QCOMPARE(walk.the<DialogManager>().opened<BattlePassPanel>()->property("level"), 3);
    QVERIFY(pass.battlePassData().playerLevel >= 4); // the least that a match earns was missing
    walk.tap("free3");
    walk.see("reward");
    walk.gone("reward"); // by itself
    // Once the panel has shown the rise, the remembered level has caught up, and the next opening
    // has nothing left to show.
    QCOMPARE(pass.getPreviousPlayerLevel(), pass.battlePassData().playerLevel);
}

WALK(bothTracksAreClaimed)
{
    // This walk doesn't use startSeason, because it needs the introduction to come up and leave
    // its mark.
    walk.start({ .language = Language::Local, .veteran = true });
    const int gems = walk.the<UserData>().gem(), chests = walk.record().amount("silverChest");
    walk.tap("passBar");
    walk.until([&] { return walk.the<Preferences>().has("battle_pass_1_introduced"); });
    walk.picture("introduced");
    walk.tap("free0");
    walk.tap("reward");
    // Without premium, a tap on a premium chest claims nothing and shows its odds.
    walk.tap("premium1");
    walk.see("chestOdds");
    walk.picture("odds");
    walk.tap("chestOdds");

    walk.tap("goPremium");
    walk.picture("offer");
    walk.tap("premiumOffer > buy");
    walk.see("test_purchase");
    walk.tap("buy");
    walk.until([&] { return walk.the<UserData>().hasGoldenAvatar(); });
    walk.clearTheWay();
    QVERIFY(walk.record().profile().get<bool>("has_golden_avatar"));
    walk.tap("passBar");
    walk.tap("premium0");
    walk.clearTheWay();
    // The first tier's free and premium prizes make 70 gems together.
    QCOMPARE(walk.record().amount("gem"), gems + 70);

    walk.tap("passBar");
    walk.picture("premium");
    walk.tap("free1"); // a chest opens at once
    walk.clearTheWay();
    walk.pass(3);
    // The number of chests is as it was at the start, since the claimed one was opened and not
    // stored. What it held isn't fixed, so the next line compares the game's gems with the
    // server's and not with a number.
    QCOMPARE(walk.record().amount("silverChest"), chests);
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));

    walk.restart();
    walk.clearTheWay();
    QVERIFY(walk.the<UserData>().hasGoldenAvatar());
    // Three reached tiers with premium hold six prizes; free0, premium0 and free1 are claimed,
    // which leaves three. The count after a restart comes from the server and no longer from the
    // game's memory.
    QCOMPARE(walk.the<BattlePassManager>().unclaimedTierCounts(), 3);
}

WALK(aReachedTierWaitsForItsTime)
{
    // The season is short because the clock moves in steps of 5 seconds: three whole hours are
    // about 2160 steps, 672 hours would be 483'840.
    startSeason(walk, 30, 3);
    walk.record().grant({ "BattlePassCurrency", 170 }); // the seventh tier is the first that isn't open from the start
    walk.give("gem", 0);
    walk.tap("passBar");
    walk.tap("free6");
    walk.picture("waits");
    QVERIFY(walk.find("unlockTime"));
    QVERIFY(!walk.find("reward"));
    // One second past the unlock time leaves no doubt about the limit itself.
    skipPassTimeTo(walk, walk.the<BattlePassManager>().battlePassData().tiers.at(6).unlockTime + 1000);
    QVERIFY(!walk.see("free6").property("locked").toBool());
    walk.tap("free6");
    walk.see("reward");
}

WALK(theShopOffersThePremiumTrack)
{
    startSeason(walk, 3);
    walk.tap("passBar");
    // The wheel can be opened without premium but not spun. The shop is the second way to the same
    // offer.
    walk.tap("luckyWheel");
    walk.see("only_premium_users_can_spin");
    walk.clearTheWay();
    walk.the<RouteManager>().open("Menu/Shop");
    walk.see("premiumPass");
    walk.picture("shop");
    walk.tap("premiumPass");
    walk.see("premiumOffer > buy");
}

WALK(theWheelOutlastsItsSeason)
{
    reachTheLuckyWheel(walk, 0.1);
    // Four seconds are enough to send the spin, and the season then ends while the wheel is still
    // on the screen.
    skipToSeasonsEnd(walk, 4);
    walk.tap("spin");
    walk.see("wheelPanel > claim");
    // Going back must not throw away a prize that is won but not claimed: the claim button is
    // still there to be tapped below.
    walk.back();
    walk.picture("won");
    QVERIFY(!walk.the<BattlePassManager>().hasBattlePass());
    walk.tap("wheelPanel > claim");
    walk.tap("reward");
    // The news of the end has waited until the prize was taken, and the pass panel is closed by
    // then.
    walk.see("battle_pass_finished");
    QVERIFY(!walk.the<DialogManager>().opened<BattlePassPanel>());
}

WALK(theWheelWaitsAfterASpin)
{
    reachTheLuckyWheel(walk);
    walk.tap("spin");
    walk.tap("wheelPanel > claim");
    walk.tap("reward");
    walk.see("nextSpin");
    walk.picture("waits");
    QVERIFY(!walk.sees("spin"));
}

WALK(aSeasonEndsUnderThePanelAndPaysWhatWasLeft)
{
    startSeason(walk, 30, 0.1);
    const int gems = walk.the<UserData>().gem();
    walk.give("gem", 0); // progress is told twice, and the end once
    walk.tap("passBar");
    skipToSeasonsEnd(walk, 0);
    walk.see("battle_pass_finished");
    walk.tap("ok");
    walk.see("leftOutPrizes > claim");
    walk.picture("leftOut");
    // The dialog only tells of the prizes; the gems are added by the claim and not before.
    QCOMPARE(walk.the<UserData>().gem(), gems);
    walk.tap("claim");
    walk.clearTheWay();
    // One more exchange with the server and some time must not bring the dialog back, nor pay the
    // 10 gems twice.
    walk.give("gem", 0);
    walk.pass(5);
    QVERIFY(!walk.the<DialogManager>().hasAny());
    QCOMPARE(walk.the<UserData>().gem(), gems + 10);
    QCOMPARE(walk.record().amount("gem"), gems + 10);

    walk.tap("passBar"); // the next season, in the other skin
    walk.until([&] { return walk.the<Preferences>().has("battle_pass_2_introduced"); });
    // Reads the property anew at each call, since the content is emptied and filled again by the
    // reload below.
    const auto title = [&] { return walk.the<BattlePassLiveOpsContent>().property("data").toMap()["title"].toString(); };
    QCOMPARE(title(), "pass_wild_woods");
    walk.picture("nextSeason");

    walk.the<Service>().reload();
    walk.until([&] { return title().isEmpty(); }); // its files may have been replaced
    walk.until([&] { return title() == "pass_wild_woods"; });
}
LEAST_REPLIES(aSeasonEndsUnderThePanelAndPaysWhatWasLeft, { "GetUnclaimedRewards", { "user_battle_pass" } });

WALK(prizesToldOfBesideTheProgressAreNotLeftOut)
{
    startSeason(walk, 30, 0.1);
    walk.tap("passBar");
    // Takes the prize list out of HomeData and adds progress to the other reply, so that prizes
    // can arrive only together with progress. Such prizes belong to a running season and must not
    // open the dialog. The damage begins after the start, whose replies stay whole.
    walk.server().situations.damage = [](const QString& name, ServerObjectMap message) {
        if (name == "HomeData") message.remove("user_battle_pass_rewards");
        if (name == "GetUserBattlePass") message.put("user_battle_pass", ServerObjectMap().put("current_tier_index", 0));
        return message;
    };
    skipToSeasonsEnd(walk, 0);
    walk.see("battle_pass_finished");
    walk.tap("ok");
    // Leaves the dialog time to come, without which its absence would prove nothing.
    walk.pass(10);
    QVERIFY(!walk.find("leftOutPrizes"));
}

WALK(aHundredTiersOpenAndScroll)
{
    startSeason(walk, 100);
    // Opens the panel by a direct call, so that the time covers the opening and no search for a
    // button. The times are printed and not checked.
    for (const char* opening : { "first", "second" }) {
        walk.clearTheWay();
        const double began = processorMilliseconds();
        BattlePassPanel::show(walk.game());
        walk.pass(0.04);
        printf("the %s opening takes %.0f ms\n", opening, processorMilliseconds() - began);
    }
    QQuickItem& list = walk.see("tiers");
    tellScrollTime(walk, list, 170);
    QVERIFY(list.property("contentItem").value<QQuickItem*>()->childItems().size() < 30); // only those in sight exist
}

// ---- the other kinds of match

WALK(theDeckGridEarnsCurrency)
{
    walk.start({ .veteran = true });
    walk.the<TournamentGames>().startTournamentMatch(16);
    walk.tap("targetInfo > ok");
    walk.see("roll");
    QVERIFY(!walk.record().load<DeckGames>().games.empty());
    walk.picture("cards");
    // The server's game is set so that one cell is left: six rows of three are 18 cells, 17 of
    // them hold 20, and the first is -1. A single play on rule0 therefore ends the match.
    goOnWith(walk, [](DeckGame& game) {
        layAStraight(game);
        game.side.cells.assign(6, { 20, 20, 20 });
        game.side.cells[0][0] = -1;
    });
    QVERIFY(std::ranges::any_of(
        walk.the<Match>().board()->rules(), [](const QObject* rule) { return rule->property("carriesCurrency").toBool(); }));
    walk.tap("rule0");
    walk.tap("play");
    walk.until([&] { return walk.find("resultPass"); });
    walk.picture("result");
}

WALK(aLevelEarnsCurrency)
{
    standOnCourse(walk, "prize_road", 0);
    openCourse(walk, "PrizeRoad");
    walk.tap("playLevel");
    walk.until([&] { return walk.find("passMark"); });
    // The marks have been seen on the board, so the level is left and its outcome decided on the
    // server, then finished from there.
    walk.tap("back");
    decideLevel(walk, "prize_road", true);
    finishLevel(walk, "playLevel");
    walk.until([&] { return walk.find("resultPass"); });
    QVERIFY(PassProgress::of(walk.record()).currency >= 150 + 40); // for playing, winning, and at least two cells
}

WALK(aDuelEarnsCurrency)
{
    reachTheDuelTables(walk, { .veteran = true });
    walk.tap("table0");
    walk.tap("tutorial next");
    playForThePass(walk);
}

WALK(aLadderForPremiumPlayersEarnsCurrency)
{
    walk.server().options.set("premium-tournament", "desert_nights");
    walk.start({ .language = Language::Local, .veteran = true });
    walk.tap("newGame");
    // The first try to enter leads to the premium offer. After the purchase the same way is taken
    // again, and this time it leads into the match.
    walk.tap("playGame > desert_nights");
    walk.tap("enter");
    walk.tap("premiumOffer > buy");
    walk.see("test_purchase");
    walk.tap("buy");
    walk.until([&] { return walk.the<UserData>().hasGoldenAvatar(); });
    walk.clearTheWay();

    walk.tap("newGame");
    walk.tap("playGame > desert_nights");
    walk.tap("enter");
    walk.tap("targetInfo > ok");
    playForThePass(walk);
}
