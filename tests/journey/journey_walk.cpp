#include "data/resource_holdings.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "journey/dialog_show_info_feature.h"
#include "journey/journey_dialog.h"
#include "journey/journey_manager.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "kit/menu_indicators_manager.h"
#include "link/realtime_server_manager.h"
#include "menu/journey_gates.h"
#include "menu/journey_tutorial.h"
#include "menu/menu_carousel.h"
#include "menu/menu_ui_manager.h"
#include "pass/battle_pass_manager.h"
#include "rewards/dialog_show_reward.h"
#include "rewards/menu_currency_animation.h"
#include "server/core/levels.h"
#include "server/core/waiting_rewards.h"
#include "support/fault_table.h"
#include "support/least_replies.h"
#include "tournaments/tournaments_manager.h"

#include <QQuickItem>
#include <QSignalSpy>

/** With its tiers still to be claimed, and past the offer that comes on the way. */
static void startJourneyAt(Walk& walk, int level)
{
    walk.start();
    walk.record().set("LevelUp", "collected", QString::number(level));
    walk.give("exp", expFor(level));
    walk.tap("offer > close");
    walk.clearTheWay();
}

static void reachTheFirstTier(Walk& walk)
{
    startJourneyAt(walk, 3);
}

static const bool journeyClaim = addFaultRow(
    "journeyClaim", { .command = "ClaimTiers", .reply = "Journey", .reach = reachTheFirstTier, .control = "journeyBar" });

static void collectFeature(Walk& walk)
{
    walk.tap("newFeature > collect");
    walk.until([&] { return !walk.find("newFeature") && !walk.find("journey > info"); }); // they make way for the flight
}

WALK(aNewLevelUnlocksAFeature)
{
    walk.start();
    walk.tap("journeyBar");
    walk.see("journey > info");
    walk.picture("seabed");
    QCOMPARE(walk.the<JourneyManager>().levelOf(FeatureType::clan), 5); // where they open
    walk.tap("rock10 > featureInfo");
    walk.see("feature_info_tournament1_description1");
    walk.until([&] { return !walk.found("featureInfoDialog").property("banner").toUrl().isEmpty(); });
    walk.picture("info");
    walk.tap("featureInfoDialog > close");
    walk.the<DialogManager>().spawn<DialogShowInfoFeature>(
        DialogShowOption::OnTop, [](DialogShowInfoFeature& info) { info.initDialog({ 1, "newUserTournamentGold", "" }); });
    walk.see("feature_newUserTournamentGold_description"); // also when its cup is over
    walk.tap("featureInfoDialog > close");
    walk.tap("journey > close");

    walk.give("exp", expFor(3));
    for (int level = 2; level <= 3; ++level) {
        walk.tap("levelUp > collect");
        walk.tap("reward");
    }
    walk.until([&] { return walk.find("journey > info"); });
    walk.pass(1.3);
    walk.picture("rising");
    walk.tap("reward > ok");
    walk.see("newFeature > collect");
    walk.picture("feature");
    collectFeature(walk);
    walk.picture("flight");
    QVERIFY(walk.the<DialogManager>().hasAny());
    walk.clearTheWay();
    walk.see("giftGrab");
    walk.picture("menu");
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
}
LEAST_REPLIES(aNewLevelUnlocksAFeature, { "HomeData", { "user_journey" } });

WALK(aLevelThatAChestBringsOpensItsFeatureAtOnce)
{
    startJourneyAt(walk, 5);
    walk.the<JourneyManager>().setTiers({ { 4, 6, 4 } });
    QVERIFY(!walk.find("socialButton"));
    walk.record().grant({ "exp", expFor(6) - expFor(5) });
    walk.the<UserResourceManager>().exp->changeResource(expFor(6));
    walk.tap("levelUp > collect");
    walk.tap("reward");
    const QString flown = QString("User_%1_XP").arg(walk.the<UserData>().userID());
    walk.until([&] { return walk.the<Preferences>().get<int>(flown) == expFor(6); });
    QVERIFY(!walk.sees("newGame")); // who left now would miss it
    collectFeature(walk);
    walk.clearTheWay();
    walk.see("socialButton");
}

WALK(experienceFliesOnceThoughTheServerCountsItLate)
{
    walk.start();
    auto& flights = walk.the<MenuCurrencyAnimation>();
    flights.invokeRewardClaimed(toChanges(walk.game(), { { RewardType::exp, 5 } })); // a duel's, from its result
    walk.until([&] { return !flights.isFlying(); });
    walk.give("exp", 5);
    for (int i = 0; i < 20; ++i) {
        walk.pass(0.1);
        QVERIFY(!flights.isFlying());
    }
    walk.give("exp", 5); // from elsewhere
    walk.until([&] { return flights.isFlying(); });
}

static void reachALevelsGems(Walk& walk)
{
    startJourneyAt(walk, 5);
    walk.record().grant({ "exp", expFor(6) - expFor(5) });
    walk.the<UserResourceManager>().exp->changeResource(expFor(6));
    walk.tap("levelUp > collect");
    walk.see("reward");
}

WALK(aLevelsFeatureOpensThoughTheGameEndedBeforeIt)
{
    reachALevelsGems(walk);
    walk.restart();
    walk.until([&] { return walk.find("journey > info"); });
}

WALK(aLevelsFeatureOpensThoughTheConnectionEndedBeforeIt)
{
    reachALevelsGems(walk);
    walk.server().situations.refused = walk.server().situations.lost = { "ClaimTiers" }; // as if it never arrived
    walk.tap("reward");
    walk.pass(5);
    emit walk.the<RealtimeServerManager>().connectionLost("");
    walk.server().situations = {};
    walk.tap("login");
    walk.until([&] { return walk.find("journey > info"); });
}

WALK(theJourneyEndsAndItsOddTiersAreSkipped)
{
    startJourneyAt(walk, 6);
    auto& journey = walk.the<JourneyManager>();
    // Of the four that the server pays, one is unknown, one empty, and the others bring a feature without a reward
    journey.setTiers({ { 2, 4 }, { 3, 5, 3 }, { 4, 6, 6 } });
    walk.the<Preferences>().set("new_user", 1);
    const int news = walk.the<MenuIndicatorsManager>().counts()[MenuIndicatorsManager::Events];
    walk.tap("journeyBar");
    walk.see("newFeature > feature_tournament1_title");
    collectFeature(walk);
    walk.see("newFeature > feature_battlePass_title");
    QCOMPARE(walk.the<MenuIndicatorsManager>().counts()[MenuIndicatorsManager::Events], news + 1);
    QVERIFY(walk.find("journeyBar"));
    walk.the<BattlePassManager>().initializeBattlePassData({}); // no season runs
    walk.tap("collect");
    walk.see("battle_pass_finished");
    walk.clearTheWay();
    QVERIFY(!walk.find("journeyBar"));
}

WALK(theBattlePassTakesTheJourneysPlace)
{
    startJourneyAt(walk, 6);
    walk.the<JourneyManager>().setTiers({ { 4, 6, 6 } });
    QVERIFY(!walk.find("passBar"));
    walk.tap("journeyBar");
    walk.tap("newFeature > collect");
    walk.gone("newFeature");
    QVERIFY(!walk.find("battle_pass_finished"));
    walk.clearTheWay();
    walk.tap("passBar"); // this journey is shorter than the server's
    walk.see("attention");
}

namespace {

/** What the server keeps of a player's way. */
struct EarlierClaims {
    static constexpr auto key = "journey";
    std::vector<int> ids;

    template <class Fields> void fields(Fields& field) { field("ids", ids); }
};

}

WALK(theLastTierOpensThePassAndLaterLevelsGoOnPaying)
{
    walk.start();
    walk.record().save(EarlierClaims { { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13 } }); // level 16 was once a part of it
    walk.record().set("LevelUp", "collected", "13");
    walk.give("exp", expFor(14));
    QVERIFY(!walk.find("passBar"));
    walk.tap("levelUp > collect");
    walk.clearTheWay();
    walk.tap("passBar");
    walk.see("tiers");
    walk.back();

    walk.record().grant({ "exp", expFor(18) - expFor(14) });
    walk.restart();
    walk.clearTheWay();
    QVERIFY(!walk.find("journeyBar"));
    QCOMPARE(WaitingRewards(walk.record()).all().size(), 1u);
    walk.tap("rewards");
    walk.the<MenuUIManager>().hideHint();
    walk.see("level_prize");
    walk.picture("later prizes");
}

WALK(aJourneyThatIsCutShortHoldsNobodyUp)
{
    startJourneyAt(walk, 4);
    walk.tap("journeyBar");
    walk.see("reward > ok");
    QVERIFY(walk.the<JourneyGates>().isPending());
    walk.the<Loading>().loadScene("Loading");
    walk.until([&] { return walk.the<Loading>().sceneName() == "Loading"; });
    walk.clearTheWay();
    QVERIFY(!walk.the<DialogManager>().isBusy());
    QCOMPARE(walk.the<UserData>().gem(), walk.record().amount("gem"));
    QCOMPARE(walk.the<UserResourceManager>().diceToken->amount(), walk.record().amount("diceToken"));
}

WALK(whoWentOnElsewhereFindsTheJourneyWhereItIs)
{
    startJourneyAt(walk, 4);
    walk.tap("journeyBar");
    walk.clearTheWay();
    walk.the<Preferences>().set("JourneyLevel", 2); // as far as another device would know
    walk.restart();
    walk.clearTheWay();
    walk.tap("journeyBar");
    walk.see("journey > info");
    QCOMPARE(walk.the<DialogManager>().opened<JourneyDialog>()->property("level"), 4);
}

WALK(aNewUserIsShownTheirTournaments)
{
    walk.start();
    auto& tutorial = walk.the<JourneyTutorial>();
    const QSignalSpy toured(&tutorial, &JourneyTutorial::closeJourney);
    walk.tap("journeyBar"); // there are none
    walk.tap("journey > close");

    auto& journey = walk.the<JourneyManager>();
    journey.setFeatures({ { 1, "newUserTournamentBronze", "" }, { 2, "newUserTournamentSilver", "" } });
    journey.setTiers({ { 31, 1, 1 }, { 32, 2 }, { 33, 4, 2 }, { 34, 5 } });
    auto& bronze = const_cast<TournamentData&>(walk.the<TournamentsManager>().getMenuBannerTournaments().front()->data());
    bronze.pack = std::exchange(bronze.identifier, "bronze");
    bronze.mode = "newUser"; // no other tournament stands beside it
    walk.the<MenuCarousel>().refresh();

    emit tutorial.makeFocusOnJourneyProgress();
    walk.pass(1);
    QVERIFY(!walk.sees("journeyBar"));
    emit tutorial.fillMenuJourneyProgress();
    walk.tap("journeyBar");
    walk.see("newFeature > feature_newUserTournamentBronze_title");
    collectFeature(walk);
    const auto card = [&] { return walk.found("tournamentBanner").property("card").toMap(); };
    QVERIFY(card()["awaitsMedal"].toBool());
    QCOMPARE(card()["requiredLevel"].toInt(), 0); // the player has it
    walk.picture("banner");
    walk.until([&] { return toured.count() == 1; });
    QVERIFY(!card()["awaitsMedal"].toBool());
    walk.until([&] { return walk.the<MenuCarousel>().isStopped(); }); // the onboarding points at it
    walk.picture("led on");
    walk.tap("current banner > tournamentBanner");
    walk.until([&] { return !tutorial.hasTurtorial(); });
}
