#include "../walkthrough/walkthrough_steps.h"
#include "data/server_variables.h"
#include "data/tutorial_controller.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "menu/arrival_steps.h"
#include "menu/journey_gates.h"
#include "server/hubs/tournaments/fake_tournament.h"
#include "support/fault_table.h"
#include "support/sight.h"

#include <QQuickItem>

/** Its own button shows only while the page is slow, and a browser keeps its own time. */
static void leavePlatform(Walk& walk)
{
    walk.see("platform");
    walk.pass(1);
    walk.back();
    walk.gone("platform");
}

static void startAsNewUser(Walk& walk, Language language = Language::English)
{
    walk.server().options.set("new-onboarding");
    walk.launch({ .language = language, .tutorials = true });
    walk.tap("agree");
    walk.tap("tutorialSelection > close");
    walk.see("roll");
}

static void playFirstOpenCell(Walk& walk)
{
    const Match& match = walk.the<Match>();
    int cell = 0;
    while (!match.me()->sheet().canPlay(cell))
        ++cell;
    walk.tap("rule" + QString::number(cell));
    walk.tap("play");
}

static void playTurn(Walk& walk)
{
    rollDice(walk);
    playFirstOpenCell(walk);
}

static void hearOfTheRanking(Walk& walk)
{
    walk.see("new_tutorial_leaderboard");
    walk.picture("ranking");
    walk.tap("tutorial next");
    walk.see("get rewards");
}

/** As if the player had played on without a window. */
static void reachTheLeaderboard(Walk& walk)
{
    startAsNewUser(walk);
    FakeTournament(walk.record()).finish(180);
    walk.restart();
    hearOfTheRanking(walk);
}

WALK(aFirstGameThatTakesNoRollsCanBeLeft)
{
    startAsNewUser(walk);
    walk.server().situations.refused << "RollDice";
    walk.tap("roll");
    walk.tap("ok");
    walk.see("back");
    walk.server().situations.refused.clear();
    playTurn(walk);
    QVERIFY(!walk.find("back")); // it went on after all

    walk.server().situations.refused << "RollDice";
    walk.tap("roll");
    walk.tap("ok");
    walk.tap("back");
    walk.see("menu");
    walk.pass(5);
    QVERIFY(!walk.find("get rewards")); // there are none
}

static int coins(Walk& walk)
{
    return walk.record().amount("velmoraCoin");
}

static const bool firstPrize = addFaultRow(
    "firstPrize", { .command = "PHT_ClaimFakeTournamentRewards", .reach = reachTheLeaderboard, .control = "get rewards" });

static void takeTheWholeWay(Walk& walk, Language language)
{
    startAsNewUser(walk, language);
    walk.picture("first game");
    QVERIFY(!walk.find("back") && !walk.find("quit"));
    walk.back(); // leads nowhere
    walk.tap("opponent"); // nor does this
    walk.pass(1);
    for (int turn = 0; turn < 13; ++turn)
        playTurn(walk);
    walk.see("leave");
    walk.picture("result");
    QVERIFY(!walk.find("replay"));
    QVERIFY(walk.the<UserData>().playerName() != "Guest");
    walk.tap("leave");

    hearOfTheRanking(walk);
    walk.found("feature_newUserTournamentBronze_title");
    walk.picture("prize");
    walk.tap("get rewards");
    walk.picture("reward");
    walk.tap("reward");
    QCOMPARE(coins(walk), 50);

    walk.see("new_tutorial_shop");
    walk.picture("coins");
    walk.tap("coins");
    leavePlatform(walk);
    walk.see("new_tutorial_44");
    walk.picture("journey");
    walk.tap("journeyBar");
    walk.see("newFeature > collect");
    walk.picture("bronze cup");
    walk.tap("newFeature > collect");
    walk.gone("newFeature");
    walk.until([&] { return walk.sees("current banner > tournamentBanner"); });
    walk.picture("banner");
    walk.drag("current banner > tournamentBanner", { -400, 0 }); // nothing else comes under the hand
    walk.pass(1);
    walk.tap("current banner > tournamentBanner");
    walk.see("enter");
    walk.picture("first tournament");
    QCOMPARE(walk.the<UserData>().level(), 1);

    // Its first match has no way out, but the next one does
    walk.tap("enter");
    walk.tap("matchMenu");
    QVERIFY(!walk.find("back"));
    walk.tap("quit");
    walk.tap("yes");
    walk.tap("replay");
    walk.see("back");
}

WALK(theNewUserOnboardingLeadsFromTheFirstStartToTheFirstTournament)
{
    takeTheWholeWay(walk, Language::English);
}

WALK(theNewUserOnboardingLeadsTheSameWayFromRightToLeft)
{
    takeTheWholeWay(walk, Language::Local);
}

WALK(theFirstGameWaitsForWhoeverTakesATutorialFirst)
{
    walk.server().options.set("new-onboarding");
    walk.launch({ .tutorials = true });
    walk.tap("agree");
    walk.tap("tutorialSelection > tutorial_step_by_step");
    walk.tap("tutorial next");
    walk.tap("tutorial skip");
    walk.tap("tutorial_skip_yes");
    walk.see("roll");
    QVERIFY(walk.the<TutorialController>().isPlayingInMainGameplayTutorial());
    playTurn(walk);
}

WALK(theFirstGameExplainsPaidHelpOnce)
{
    startAsNewUser(walk);
    const PlayerController& turn = *walk.the<Match>().turn();
    const auto rollUntilItCosts = [&] {
        walk.see("roll");
        while (turn.rollPrice() == 0)
            rollDice(walk);
    };
    for (const char* told : { "new_tutorial_42", "new_tutorial_41" }) { // the first extra roll is free
        rollUntilItCosts();
        walk.see(told);
        walk.picture(told);
        const int gems = walk.record().amount("gem");
        walk.tap("tutorial next");
        walk.pass(0.8);
        for (int taps = 0; taps < 6; ++taps) { // at "Roll", and on
            walk.pass(0.4);
            QTest::mouseClick(&walk.window(), Qt::LeftButton, {}, Sight::middleOf(walk.found("roll")).toPoint());
        }
        QCOMPARE(walk.record().amount("gem"), gems);
        playFirstOpenCell(walk);
        walk.until([&] { return turn.rollOffer() == PlayerController::Roll; });
    }
    rollUntilItCosts();
    walk.pass(2);
    QVERIFY(!walk.sees("tutorial next"));
}

WALK(theNewUserOnboardingGoesOnAfterEveryRestart)
{
    startAsNewUser(walk);
    playTurn(walk);
    walk.restart();
    walk.see("roll");
    QVERIFY(!walk.the<Match>().me()->sheet().canPlay(0)); // it has been played
    for (int turn = 1; turn < 13; ++turn)
        playTurn(walk);
    walk.see("leave");
    walk.restart();
    walk.see("new_tutorial_leaderboard");
    walk.restart();
    hearOfTheRanking(walk);
    walk.tap("get rewards");
    walk.see("reward");
    walk.restart();
    walk.see("new_tutorial_shop");
    QCOMPARE(coins(walk), 50);
    walk.restart();
    walk.tap("coins");
    leavePlatform(walk);
    walk.see("new_tutorial_44");
    walk.restart();
    for (int start = 0; start < 2; ++start) { // a tour that is broken off comes again
        walk.tap("journeyBar");
        walk.see("newFeature");
        walk.restart();
    }
    walk.tap("journeyBar");
    walk.tap("newFeature > collect");
    walk.until([&] { return walk.sees("current banner > tournamentBanner"); });
    walk.restart();
    walk.tap("current banner > tournamentBanner");
    walk.see("enter");
    walk.restart();
    walk.clearTheWay();
    walk.see("play");
    QCOMPARE(coins(walk), 50);
}

WALK(theNewUserOnboardingPassesOverWhatIsOff)
{
    reachTheLeaderboard(walk);
    walk.the<ServerVariables>().setData({ { "velmora_shop_enable", "0" }, { "free_game_physical", "1" } });
    walk.the<JourneyGates>().complete = true;
    walk.tap("get rewards");
    walk.tap("reward");
    walk.tap("current banner > tournamentBanner");

    // Who plays something else than the cup can leave that match
    walk.tap("close");
    for (const auto& [choice, other] : { std::pair("play", "freePhysical"), std::pair("newGame", "playOnline") }) {
        walk.tap(choice);
        walk.tap(other);
        walk.see("roll");
        walk.tap("back");
        walk.see("newGame");
    }

    walk.server().situations.refused << "TOUR_GetLeaderboard";
    FakeTournament(walk.record()).finish(180);
    walk.restart();
    walk.clearTheWay();
    walk.see("play"); // no leaderboard, so the prize waits for the next menu
    walk.server().situations.refused.clear();
    walk.the<ArrivalSteps>().runAgain();
    walk.pass(2);
    walk.see("play");
    walk.the<Loading>().loadScene("Menu");
    hearOfTheRanking(walk);
}

WALK(nobodyStaysAGuestInTheOtherOnboardingEither)
{
    walk.start();
    walk.until([&] { return walk.the<UserData>().playerName() != "Guest"; });
}

WALK(aNewUserWhoseNameIsRefusedPlaysAsAGuest)
{
    walk.server().situations.refused << "SetName";
    startAsNewUser(walk);
    playTurn(walk);
    QCOMPARE(walk.the<UserData>().playerName(), "Guest");
}
