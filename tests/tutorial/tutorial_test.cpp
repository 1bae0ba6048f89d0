/*
 * Plays the main tutorial without a window, frame by frame, by calling what a player's taps would
 * call. Beginner builds a game with the match and the tutorial installed, and its playUntil lets
 * time pass and acts until a condition holds. The tests then compare what the tutorial leaves
 * behind: totals, the stored state, the scene and the milestones. One test needs no game at all
 * and checks the lessons' dice against the rules.
 */
#include "data/database.h"
#include "data/resource_holdings.h"
#include "data/resource_manager.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/route_manager.h"
#include "link/analytics.h"
#include "match/install_match.h"
#include "match/match.h"
#include "rewards/dialog_show_reward.h"
#include "support/message.h"
#include "support/stage.h"
#include "tutorial/install_tutorial.h"
#include "tutorial/new_new_main_tutorial_manager.h"
#include "tutorial/scripted_game.h"
#include "tutorial/tutorial_progress.h"

#include <QTest>

using State = Lesson::State;

namespace {

struct Milestones : AnalyticsService {
    // Only the first name is kept, in the order of the calls, so that a test can compare the whole
    // sequence at once.
    void progression(ProgressStatus, const QString& first, const QString&) override { names << first; }
    QStringList names;
};

/** A beginner in the match with given dice, who does what can be done. */
struct Beginner : Stage {
    explicit Beginner(const QString& storedState = {}, bool replays = false)
        : milestones(*new Milestones)
    {
        // The game takes ownership here of what the initializer list made with new. The reference
        // stays for the tests to read and must not be deleted.
        game.keep<AnalyticsService>(std::unique_ptr<AnalyticsService>(&milestones));
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        game.the<Database>().init<ResourceManager>(
            message("{'resources': [{'id': 1, 'title': 'gem', 'type': 0, 'category': 0}]}"));
        // The reference was bound before this body ran, when the database had no resources yet, so
        // the holdings are initialized only after the gem is known.
        holdings.initialize();
        installMatch(game);
        installTutorial(game);
        // The state has to be stored before setTutorialState is called, as after a restart. With
        // an empty one the preference isn't touched, as on a first start.
        if (!storedState.isEmpty()) preferences.set("current_main_tutorial_state", storedState);
        tutorial.setTutorialState(replays);
        // A replay loads no scene here: its test first has to tell where the player comes from.
        if (!replays) game.the<Loading>().loadScene(tutorial.nextScene());
        pass(2);
    }

    QString scene() { return game.the<Loading>().sceneName(); }
    QString stored() const { return preferences.get<QString>("current_main_tutorial_state"); }
    const ScriptedGame* match() const { return lessons.match(); }
    std::pair<int, int> totals() const { return { match()->playerSheet->total(), match()->opponentSheet->total() }; }

    /** Does what comes next. */
    void act()
    {
        // The order matters: open dialogs are answered first, then the character, and the table
        // comes last. Each branch returns, so what one action sets off is seen by the next frame
        // before anything else is done.
        auto& dialogs = game.the<DialogManager>();
        if (auto* reward = dialogs.opened<DialogShowReward>()) return reward->onClicked();
        if (auto* question = dialogs.opened<DialogMessage>()) return question->press(0);
        // While the bar isn't ready the player just waits, and nothing behind it is touched.
        if (auto* bar = dialogs.opened<TutorialProgress>()) return bar->isReady() ? bar->close() : void();
        if (game.the<TutorialDialog>().canTapToNext()) return game.the<TutorialDialog>().endDialog();
        if (turn.canRoll()) return turn.onClickRoll();
        if (turn.canPlay()) return turn.onClickPlay();
        if (!turn.canHold()) return;
        // Bit n of the limits stands for die n, and one die is saved per call. With limits of 20,
        // which is 4 + 16, die 2 is saved first, die 4 in the next call, and only then is it the
        // rules' turn.
        for (int die = 0; die < 5; ++die)
            if (match()->limits.dice & 1 << die && !turn.dice()[die]->saved) return turn.onClickSaveDice(die);
        // The player doesn't know which rule is wanted and clicks them all; the totals in the
        // tests tell whether the right one was scored.
        for (RuleController* rule : game.the<Match>().board()->rules())
            rule->onClickRule();
    }

    /** Does all that isn't to be done. */
    void blunder()
    {
        // There is no match before the scene has loaded or after it is left.
        if (!match()) return;
        // The reverse of the choice in act(): dice outside the limits are clicked, and so are
        // saved ones, which a click could release again.
        for (int die = 0; die < 5; ++die)
            if (!(match()->limits.dice & 1 << die) || turn.dice()[die]->saved) turn.onClickSaveDice(die);
        if (!lessons.isSkippable()) game.the<Match>().back();
    }

    bool playUntil(const std::function<bool()>& holds, bool clumsy = false)
    {
        // Gives up after 36000 frames, which are 600 seconds of game time. The condition is asked
        // after time has passed but before anything is tapped, so when it holds, a dialog it
        // waited for is still open and unanswered.
        for (int frames = 0; frames < 60 * 600; ++frames) {
            pass(1 / 60.0);
            if (holds()) return true;
            if (clumsy) blunder();
            act();
        }
        return false;
    }

    Milestones& milestones;
    // These references are bound before the constructor's body runs, so they are fetched before
    // the match and the tutorial are installed.
    UserResourceManager& holdings = game.the<UserResourceManager>();
    Preferences& preferences = game.the<Preferences>();
    MainTutorialManager& tutorial = game.the<MainTutorialManager>();
    NewNewMainTutorialManager& lessons = game.the<NewNewMainTutorialManager>();
    PlayerController& turn = *game.the<Match>().turn();
};

}

class TutorialTest : public QObject {
    Q_OBJECT

private slots:
    void theTableKeepsTheRules();
    void itIsPlayedToItsEnd_data();
    void itIsPlayedToItsEnd();
    void itGoesOnWhereItWasLeft_data();
    void itGoesOnWhereItWasLeft();
    void itCanBeSkipped();
    void aReplayLeadsBack_data();
    void aReplayLeadsBack();
};

/** Held dice stay as they are, and what is taught earns its points. */
void TutorialTest::theTableKeepsTheRules()
{
    for (const Lesson& lesson : Lesson::all()) {
        // Both start at zero for each lesson and last through all its steps. If 3 3 5 1 2 is
        // rolled and 3 3 0 0 0 held, the next roll has to begin with 3 3, while the other three
        // dice are free.
        std::vector<int> table(5), held(5);
        for (const TeachingStep& step : lesson.steps) {
            const std::vector<int> dice = toDice(step.dice);
            for (size_t i = 0; i < dice.size(); ++i) {
                if (step.what == TeachingStep::Roll && held[i]) QCOMPARE(dice[i], held[i]);
                // A zero means that the die isn't held. The value is noted as held in the same
                // expression that compares it with the table.
                if (step.what == TeachingStep::Hold && dice[i]) QCOMPARE(held[i] = dice[i], table[i]);
            }
            if (step.what == TeachingStep::Roll) table = dice;
            if (step.what == TeachingStep::Play) QVERIFY(getRuleScore(step.rule, table) > 0);
            // Here the dice come with the step itself; the table of the last roll isn't used.
            if (step.what == TeachingStep::Watch) QVERIFY(getRuleScore(step.rule, dice) > 0);
        }
    }
}

void TutorialTest::itIsPlayedToItsEnd_data()
{
    QTest::addColumn<bool>("clumsy");
    QTest::newRow("as told") << false;
    QTest::newRow("tapping everything") << true;
}

void TutorialTest::itIsPlayedToItsEnd()
{
    QFETCH(bool, clumsy);
    Beginner beginner;
    QCOMPARE(beginner.scene(), "Tutorial_New");
    const auto& dialogs = beginner.game.the<DialogManager>();
    // Stops at the first progress bar while it is still open, so the milestone of that lesson must
    // not be there yet.
    QVERIFY(beginner.playUntil([&] { return dialogs.opened<TutorialProgress>(); }, clumsy));
    QVERIFY(!beginner.milestones.names.contains("T8_main_RollAndHold")); // it is over when the player goes on
    const auto isRewarded = [&] { return dialogs.opened<DialogShowReward>(); };
    QVERIFY(beginner.playUntil(isRewarded, clumsy));
    QCOMPARE(beginner.totals(), std::pair(322, 267));
    QCOMPARE(beginner.stored(), "Events"); // a game that is closed now doesn't show the reward again

    QVERIFY(beginner.playUntil([&] { return !beginner.match(); }, clumsy));
    beginner.pass(1);
    QCOMPARE(beginner.scene(), "Menu");
    QCOMPARE(beginner.holdings.gem->amount(), 0); // the server gave the gems that were shown with the account
    QCOMPARE(beginner.milestones.names,
        QStringList({ "T8_main_Start", "T8_main_GameboardIntroduced", "T8_main_QuorvoPlayed", "T8_main_RollAndHold",
            "T8_main_LargeStraight", "T8_main_FullHouse", "T8_main_Twos", "T8_main_SixesWithBonus" }));
    for (const char* hint : { "tutorial_dialog_shown", "gameplay_helper_effect" }) // the first real match still has them
        QVERIFY(!beginner.preferences.has(hint));
}

void TutorialTest::itGoesOnWhereItWasLeft_data()
{
    // The row's name is also the state that gets stored. Each row holds the totals with which that
    // lesson begins, so neighbours differ by what a lesson adds: from 50 and 27 to 90 and 57 is 40
    // and 30. The last lesson adds 59 and 8 to reach the 322 and 267 of the full game.
    QTest::addColumn<int>("mine");
    QTest::addColumn<int>("theirs");
    QTest::newRow("RollAndHold") << 0 << 0;
    QTest::newRow("LargeStraight") << 50 << 27;
    QTest::newRow("FullHouse") << 90 << 57;
    QTest::newRow("Twos") << 213 << 207;
    QTest::newRow("SixesWithBonus") << 263 << 259;
}

/** The game is closed after the first roll of a lesson. */
void TutorialTest::itGoesOnWhereItWasLeft()
{
    QFETCH(int, mine);
    QFETCH(int, theirs);
    const QString state = QTest::currentDataTag();
    Beginner beginner(state);
    QCOMPARE(beginner.totals(), std::pair(mine, theirs));
    QVERIFY(beginner.playUntil([&] { return beginner.turn.canHold(); }));
    // A roll alone moves neither the stored state nor the totals, so a game closed here starts the
    // same lesson again.
    QCOMPARE(beginner.stored(), state);
    QCOMPARE(beginner.totals(), std::pair(mine, theirs));
    QVERIFY(beginner.playUntil([&] { return beginner.stored() != state; }));
}

void TutorialTest::itCanBeSkipped()
{
    Beginner beginner;
    beginner.lessons.showSkipTutorial();
    auto& dialogs = beginner.game.the<DialogManager>();
    QVERIFY(!dialogs.isShowing()); // not before the player has seen what it is about
    QVERIFY(beginner.playUntil([&] { return dialogs.opened<DialogMessage>(); }));
    // The question is still open because playUntil stops before act(), which would have pressed 0
    // and played on. Button 1 is the one that skips.
    dialogs.opened<DialogMessage>()->press(1);
    beginner.pass(2);
    QCOMPARE(beginner.scene(), "Menu");
    QCOMPARE(beginner.stored(), "Events");
    QCOMPARE(beginner.preferences.get("skip_tutorial", 0), 1);
    QVERIFY(!beginner.game.the<TutorialDialog>().isActive());
}

void TutorialTest::aReplayLeadsBack_data()
{
    // The place is either the id given to the route of a match or the name of a scene, depending
    // on where the replay was started.
    QTest::addColumn<TournamentType>("type");
    QTest::addColumn<int>("level");
    QTest::addColumn<QString>("place");
    QTest::newRow("from an online game") << TournamentType::None << 42 << "42";
    QTest::newRow("from the menu") << TournamentType::Tutorial << -1 << "Menu";
    QTest::newRow("from the road") << TournamentType::PrizeRoad << 3 << "MainGameplay";
    QTest::newRow("from a live duel") << TournamentType::Realtime << 1 << "Menu";
}

void TutorialTest::aReplayLeadsBack()
{
    QFETCH(TournamentType, type);
    QFETCH(int, level);
    Beginner player({}, true);
    QString place;
    // Stands in for the way back to a match and notes the id it is given.
    player.game.the<RouteManager>().add("Match/Resume/Normal", [&](const QString& id) { place = id; });
    // Must come before the scene is loaded, since it says where the lessons lead back to.
    player.tutorial.inGameTutorialState(type, level);
    player.game.the<Loading>().loadScene("Tutorial_New");
    QVERIFY(player.playUntil([&] { return player.lessons.tutorialStates() == State::LargeStraight && player.match(); }));
    QCOMPARE(player.stored(), "EndOfTutorial"); // closing the game now begins nothing anew
    // An empty scene name isn't an arrival yet, so the wait goes on until a route was taken or
    // another scene has a name.
    QVERIFY(player.playUntil(
        [&] { return !place.isEmpty() || (player.scene() != "Tutorial_New" && !player.scene().isEmpty()); }));
    QTEST(place.isEmpty() ? player.scene() : place, "place");
    QVERIFY(!player.game.the<DialogManager>().opened<DialogShowReward>());
    QVERIFY(player.milestones.names.contains("T8_stepByStep_onboarding_QuorvoPlayed"));
}

QTEST_MAIN(TutorialTest)
#include "tutorial_test.moc"
