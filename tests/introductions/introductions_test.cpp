#include "data/main_tutorial_manager.h"
#include "data/server_variables.h"
#include "data/tutorial_controller.h"
#include "engine/after.h"
#include "engine/preferences.h"
#include "introductions/install_introductions.h"
#include "introductions/tutorial_selection.h"
#include "kit/dialog_manager.h"
#include "kit/loading.h"
#include "link/analytics.h"
#include "match/match.h"
#include "rules/score_sheet.h"
#include "support/stage.h"
#include "tutorials/introductions.h"

#include <QTest>

/** What is said once, and when; and what analytics hears of the tutorials. */
class IntroductionsTest : public QObject {
    Q_OBJECT

private slots:
    void paidHelpIsExplainedOnce_data();
    void paidHelpIsExplainedOnce();
    void theFirstDuelExplainsItsClock();
    void whoIsLedThroughTheMenuStaysForATurn();
    void theTutorialsOfferThemselvesOnce_data();
    void theTutorialsOfferThemselvesOnce();
    void choicesAreReported_data();
    void choicesAreReported();
    void aTourGoesOnWhereItWasLeft();
};

namespace {

struct Reports : AnalyticsService {
    void design(const QString& event, std::optional<double>) override
    {
        if (event.startsWith("Onboarding")) events << event;
    }
    QStringList events;
};

/** A match in which it is the player's turn. */
struct SampleGame : BaseUserGame {
    explicit SampleGame(Game& game)
        : BaseUserGame(game)
    {
        GameBoard board;
        board.rules = { 0, 1, 2, 3, 4, 5 };
        playerSheet = std::make_shared<ScoreSheet>(board);
        opponentSheet = std::make_shared<ScoreSheet>(board);
        gameData.extraRollPrice = gameData.restartRoundPrice = 5;
    }
    void init() override { emit turnBegan(); }
    void rollDice(int) override { }
    void extraRollDice(int, int) override { }
    void resetRound(int) override { }
    void playRound(int, const RuleScore&) override { }
};

struct Table : Stage {
    Table()
    {
        game.keep<AnalyticsService>(std::make_unique<Reports>());
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        installIntroductions(game);
    }
    void play(const Round& round, bool hurries = false)
    {
        auto match = std::make_shared<SampleGame>(game);
        match->id = 42;
        match->currentRound = round;
        match->traits.hurries = hurries;
        game.the<Match>().show(match);
        pass(4);
    }
    QString said()
    {
        const QString text = tutor.isActive() ? tutor.text() : QString();
        tutor.hideDialog();
        return text;
    }
    QStringList& reports() { return static_cast<Reports&>(game.the<AnalyticsService>()).events; }

    TutorialDialog& tutor = game.the<TutorialDialog>();
    Preferences& preferences = game.the<Preferences>();
    using Step = ServerTutorialStep;
};

}

static const Round paidRoll { .dice = { 1, 2, 3, 4, 6 }, .rollCount = 3, .freeExtraRollCount = 1 };
static const Round paidReset { .dice = { 1, 2, 3, 4, 6 }, .rollCount = 3, .extraRollCount = 1, .freeExtraRollCount = 1 };

void IntroductionsTest::paidHelpIsExplainedOnce_data()
{
    QTest::addColumn<int>("maxLevel");
    QTest::addColumn<bool>("inOnboarding");
    QTest::addColumn<QStringList>("said");
    QTest::addColumn<bool>("remembered");
    QTest::newRow("a new user") << 2 << true << QStringList { "new_tutorial_41", "new_tutorial_42" } << true;
    QTest::newRow("after the onboarding") << 2 << false << QStringList { "", "" } << true;
    QTest::newRow("too experienced") << 0 << true << QStringList { "", "" } << false;
}

void IntroductionsTest::paidHelpIsExplainedOnce()
{
    QFETCH(int, maxLevel);
    QFETCH(bool, inOnboarding);
    QFETCH(QStringList, said);
    QFETCH(bool, remembered);
    Table table;
    table.preferences.set("tutorial_dialog_shown", 1);
    table.game.the<ServerVariables>().setData({ { "roll_info_max_level", QString::number(maxLevel) } });
    if (inOnboarding) table.game.the<TutorialController>().changeTutorialState(Table::Step::Started);

    table.play({ .dice = { 1, 2, 3, 4, 6 }, .rollCount = 3 }); // the free one needs no words
    QCOMPARE(table.said(), "");
    table.play(paidRoll);
    QCOMPARE(table.said(), said[0]);
    table.play(paidReset);
    QCOMPARE(table.said(), said[1]);
    QCOMPARE(table.preferences.has("gameplay_extra_roll_info"), remembered);
    QCOMPARE(table.preferences.has("gameplay_restart_round_info"), remembered);
    table.play(paidRoll);
    QCOMPARE(table.said(), "");
}

void IntroductionsTest::theFirstDuelExplainsItsClock()
{
    Table table;
    const Routine rival = after(table.tutor, 1.5, [&] { table.game.the<Match>().lastMove()->play({ 2, "33416", 6 }); });
    table.play({}, true);
    QVERIFY(!table.tutor.isActive()); // the rival's move is told in the clock's place
    table.pass(1);
    QCOMPARE(table.tutor.text(), "new_tutorial_43");
    table.tutor.endDialog(); // the clock runs: nobody has to read it
    QVERIFY(!table.tutor.isActive());
    table.play({}, true);
    QCOMPARE(table.said(), "");
}

void IntroductionsTest::whoIsLedThroughTheMenuStaysForATurn()
{
    using States = MainTutorialManager::NewMainTutorialStates;
    Table table;
    const auto& match = table.game.the<Match>();
    auto& tutorial = table.game.the<MainTutorialManager>();
    const auto isLocked = [&] {
        table.pass(0.1);
        return match.property("backLocked").toBool();
    };
    table.play({});
    QVERIFY(!isLocked());
    tutorial.changeState(States::FindMatch);
    table.play({});
    QVERIFY(isLocked());
    tutorial.changeState(States::PlayerGames); // with the first turn
    QVERIFY(!isLocked());

    tutorial.changeState(States::SetName);
    table.play({});
    QVERIFY(isLocked());
    table.preferences.set("tutorial_rules_info", 1);
    QVERIFY(!isLocked());
}

void IntroductionsTest::theTutorialsOfferThemselvesOnce_data()
{
    QTest::addColumn<bool>("newUser");
    QTest::addColumn<bool>("inOnboarding");
    QTest::addColumn<int>("offers");
    QTest::newRow("in the onboarding") << true << true << 1;
    QTest::newRow("a new user without it") << true << false << 1;
    QTest::newRow("anybody else") << false << false << 0;
}

void IntroductionsTest::theTutorialsOfferThemselvesOnce()
{
    QFETCH(bool, newUser);
    QFETCH(bool, inOnboarding);
    QFETCH(int, offers);
    Table table;
    auto& dialogs = table.game.the<DialogManager>();
    if (newUser) table.preferences.set("new_user", 1);
    table.game.the<MainTutorialManager>().setTutorialState(true);
    if (inOnboarding) table.game.the<TutorialController>().changeTutorialState(Table::Step::Started);
    table.play({});
    auto* selection = dialogs.opened<TutorialSelection>();
    QCOMPARE(int(selection != nullptr), offers);
    if (selection) selection->dismiss();
    table.pass(1);
    QCOMPARE(table.preferences.has("tutorial_menu_hint"), newUser); // they are told where to find them again
    table.game.the<Loading>().loadScene("Menu");
    table.play({});
    QVERIFY(!dialogs.opened<TutorialSelection>());
}

void IntroductionsTest::choicesAreReported_data()
{
    using Origin = TutorialSelection::Origin;
    QTest::addColumn<Origin>("origin");
    QTest::addColumn<bool>("isNewTutorialActive");
    QTest::addColumn<QStringList>("events"); // at the opening, for the video, for closing
    const QString label = "Onboarding:TutorialSelection:", main = "Onboarding:Main:TutorialSelection:";
    const QString closed = label + "Manual:Selected:Close", video = "Manual:Selected:Video";
    QTest::newRow("menu") << Origin { TournamentType::Tutorial, -1 } << false
                          << QStringList { main + "Manual:Opened:TopHomeButton", main + video, closed };
    QTest::newRow("settings") << Origin { TournamentType::Tutorial, -2 } << true
                              << QStringList { label + "Manual:Opened:Options", label + video, closed };
    QTest::newRow("match") << Origin { TournamentType::None, 42 } << true
                           << QStringList { label + "Manual:Opened:InGameMenu", label + video, closed };
    QTest::newRow("by itself") << Origin { TournamentType::None, 42, true } << true
                               << QStringList { label + "Auto:Selected:Video", label + "Auto:Selected:Close" };
}

void IntroductionsTest::choicesAreReported()
{
    QFETCH(TutorialSelection::Origin, origin);
    QFETCH(bool, isNewTutorialActive);
    Table table;
    table.game.the<MainTutorialManager>().setTutorialState(isNewTutorialActive);
    TutorialSelection::show(table.game, origin);
    auto* selection = table.game.the<DialogManager>().opened<TutorialSelection>();
    selection->videoOnClick();
    selection->blackBGCloseButtonOnClick();
    if (origin.automatic) {
        QVERIFY(selection->isOpen()); // it wants an answer
        selection->dismiss();
    }
    QTEST(table.reports(), "events");
}

void IntroductionsTest::aTourGoesOnWhereItWasLeft()
{
    Table table;
    auto& introductions = table.game.the<Introductions>();
    auto told = introductions.introduce("battle pass");
    table.pass(3);
    table.tutor.endDialog();
    table.pass(0.1);
    QCOMPARE(table.said(), "battlepass_tutorial_02"); // and the player leaves
    table.pass(0.1);
    QCOMPARE(told.value(), false);

    told = introductions.introduce("battle pass");
    table.pass(3);
    QCOMPARE(table.tutor.text(), "battlepass_tutorial_02");
    table.tutor.endDialog();
    table.pass(0.1);
    QCOMPARE(told.value(), true);
    QCOMPARE(introductions.introduce("nothing to say").value(), true);
}

QTEST_GUILESS_MAIN(IntroductionsTest)
#include "introductions_test.moc"
