#include "content/content_bundle_data.h"
#include "content/content_bundle_manager.h"
#include "content/install_content.h"
#include "data/database.h"
#include "data/localization.h"
#include "data/resource_holdings.h"
#include "data/resource_manager.h"
#include "data/user_data.h"
#include "engine/preferences.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "match/match.h"
#include "practice/install_practice.h"
#include "practice/new_tutorial_state_manager.h"
#include "practice/tutorial_manager.h"
#include "rewards/dialog_show_reward.h"
#include "server/local_server.h"
#include "support/message.h"
#include "support/source_folder.h"
#include "support/stage.h"
#include "tutorials/tutorial_dialog.h"

#include <QTest>

using enum MainTutorialStates;

/** A match that teaches, and a player who does whatever it allows. */
struct Table : Stage {
    /** One thing that can be done now. */
    void act()
    {
        if (turn.canPlay())
            play();
        else if (turn.canHold() && !turn.canRoll())
            choose();
        else
            turn.onClickRoll();
    }
    /** The same, in the match with lessons. */
    void learn()
    {
        if (lessons.opens())
            lessons.onClickedButton();
        else if (tutor.isActive() && !tutor.button().isEmpty())
            tutor.endDialog();
        else
            Table::act();
    }
    /** Taps all: only what is asked for counts. */
    void choose()
    {
        for (int die = 0; die < 5; ++die)
            if (!turn.dice()[die]->saved) turn.onClickSaveDice(die);
        for (RuleController* rule : match.board()->rules())
            rule->onClickRule();
    }
    void play()
    {
        const RuleController* rule = match.board()->rules().at(match.board()->selectedRule());
        played << rule->icon() + ' ' + QString::number(rule->preview());
        turn.onClickPlay();
    }

    Match& match = game.the<Match>();
    PlayerController& turn = *match.turn();
    TutorialManager& lessons = game.the<TutorialManager>();
    TutorialDialog& tutor = game.the<TutorialDialog>();
    QStringList played;
};

/** The practice levels with their real content. */
struct Practice : Table {
    explicit Practice(const QString& content = inSource("assets/content"))
        : server({ folder.path(), content, 0, 0, {} })
    {
        if (const QString error = server.start(); !error.isEmpty()) qFatal("%s", qPrintable(error));
        game.the<ContentBundleData>().setRemoteUrl(QString("http://127.0.0.1:%1/content").arg(server.settings().httpPort));
        installContent(game);
        installPractice(game);
        game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        game.the<Loading>().addScene("Loading", "Start/LoadingScene");
        game.the<Loading>().addScene("MainGameplay", "Match/GameplayScene");
        game.the<Database>().init<ResourceManager>(
            message("{'resources': [{'id': 1, 'title': 'gem', 'type': 0, 'category': 0}]}"));
        game.the<UserResourceManager>().initialize();
        game.the<UserResourceManager>().initializeUser({ { 1, 10, {}, {} } });
        const auto loaded = game.the<ContentBundleManager>().startWork();
        passUntil([&] { return !loaded.open(); });
    }

    void open()
    {
        load("NewTutorial");
        tutorial.open();
    }
    void choose(int family)
    {
        tutorial.onClickGroup(family);
        pass(2);
        tutorial.open();
        QVERIFY(hasPeople());
    }
    void load(const QString& scene)
    {
        game.the<Loading>().loadScene(scene);
        pass(2);
    }
    bool hasPeople()
    {
        return passUntil([this] { return !tutorial.property("mainCharacters").toList().isEmpty(); });
    }

    void act()
    {
        DialogItem& speech = *tutorial.mainDialog();
        if (auto* reward = game.the<DialogManager>().opened<DialogShowReward>())
            reward->onClicked();
        else if (speech.property("takesTaps").toBool())
            speech.displayNextDialog();
        else if (tutorial.property("view").toInt() == NewTutorialStateManager::LevelsView)
            tutorial.mainPlayOnClick();
        else
            Table::act();
        pass(0.5);
    }

    void playLevel()
    {
        const MainTutorialStates level = tutorial.tutorialStates();
        for (int i = 0; i < 500 && tutorial.tutorialStates() == level; ++i)
            act();
    }
    void reachTheMatch()
    {
        for (int i = 0; i < 100 && game.the<Loading>().sceneName() == "NewTutorial"; ++i)
            act();
        QVERIFY(lessons.opens());
    }

    LocalServer server;
    Preferences& preferences = game.the<Preferences>();
    NewTutorialStateManager& tutorial = game.the<NewTutorialStateManager>();
};

class PracticeTest : public QObject {
    Q_OBJECT

private slots:
    void thePlayerHasAPlaceInEachFamily()
    {
        Practice practice;
        practice.open();
        QVERIFY(practice.passUntil([&] { return practice.tutorial.property("leaders").toList().size() == 4; }));
        practice.choose(3);
        QCOMPARE(practice.tutorial.tutorialStates(), SelfGame);
        practice.playLevel();

        practice.choose(2);
        QCOMPARE(practice.tutorial.tutorialStates(), SelfGame);
        practice.choose(3);
        practice.tutorial.onClickBack(); // and away: who comes back finds the same family
        QCOMPARE(practice.tutorial.property("view").toInt(), NewTutorialStateManager::IntroductionView);
        practice.open();
        QCOMPARE(practice.tutorial.property("currentTutorialLable"), "tutorial_3");
        QCOMPARE(practice.tutorial.tutorialStates(), Brother);

        practice.preferences.set("tutorial_version_lable", QString("old"));
        practice.tutorial.open();
        QCOMPARE(practice.tutorial.property("currentTutorialLable"), "tutorial_1");
    }

    /** No server rewards them here, and the player goes on all the same. */
    void allLevelsArePlayed()
    {
        Practice practice;
        const QString onboarding = "FindMatch";
        practice.preferences.set("current_main_tutorial_state", onboarding);
        practice.open();
        practice.choose(1);
        const std::vector<std::pair<MainTutorialStates, QString>> levels {
            { Brother, "fives 20" },
            { Mother, "fours 12, twos 8" },
            { Father, "five_of_a_kind 50, three_of_a_kind 22, four_of_a_kind 0" },
            { Aunt, "small_straight 30, large_straight 40" },
            { SetName, "full_house 25, small_straight 30, four_of_a_kind 22" },
        };
        for (const auto& [next, scores] : levels) {
            practice.playLevel();
            QCOMPARE(practice.played.join(", "), scores);
            QCOMPARE(practice.tutorial.tutorialStates(), next);
            practice.played.clear();
        }
        practice.reachTheMatch();
        QCOMPARE(practice.game.the<UserData>().gem(), 10);
        QCOMPARE(practice.preferences.get<QString>("current_main_tutorial_state"), onboarding);
        practice.open();
        QCOMPARE(practice.tutorial.tutorialStates(), Introduction); // now another family can teach
        QVERIFY(practice.tutorial.hasTaught(1) && !practice.tutorial.hasTaught(2));
        practice.choose(1);
        QCOMPARE(practice.tutorial.tutorialStates(), SetName); // the match that was left
        practice.reachTheMatch();
        for (int i = 0; i < 1000 && practice.game.the<Loading>().sceneName() != "Menu"; ++i) {
            practice.learn();
            practice.pass(0.5);
        }
        practice.choose(1);
        QCOMPARE(practice.tutorial.tutorialStates(), SelfGame); // it teaches once more
    }

    void theWayOut()
    {
        Practice practice;
        practice.open();
        for (int answer : { 1, 0 }) {
            QCOMPARE(practice.game.the<Loading>().sceneName(), "NewTutorial");
            practice.tutorial.onClickBack();
            practice.pass(1);
            practice.game.the<DialogManager>().opened<DialogMessage>()->press(answer);
            practice.pass(2);
        }
        QCOMPARE(practice.game.the<Loading>().sceneName(), "Menu");
        QVERIFY(practice.preferences.has("tutorial_skip"));
    }

    void missingPeopleAreToldOf()
    {
        Practice practice("/nowhere");
        practice.open();
        practice.pass(5);
        auto* box = practice.game.the<DialogManager>().opened<DialogMessage>();
        QVERIFY(box);
        QCOMPARE(box->message, "liveop_error");
        box->press(0);
        practice.pass(2);
        QCOMPARE(practice.game.the<Loading>().sceneName(), "Loading");
    }

    void lessonsOfAMatch()
    {
        Table table;
        table.game.the<Loading>().addScene("Menu", "Menu/MenuScene");
        const TutorialDialog& tutor = table.tutor;
        table.lessons.showMatch();
        QStringList said;
        for (int i = 0; i < 1000 && table.game.the<Loading>().sceneName() != "Menu"; ++i) {
            table.pass(0.5);
            if (tutor.isActive() && !tutor.text().isEmpty() && !said.contains(tutor.text())) said << tutor.text();
            table.learn();
        }
        QCOMPARE(table.played.mid(0, 6).join(", "),
            "fives 20, twos 6, five_of_a_kind 50, large_straight 40, sixes 24, full_house 25");
        QCOMPARE(table.played.size(), 13); // the rest with free dice
        QCOMPARE(said.join(' '),
            "rules_list fives_01 fives_02 fives_03 fives_04 fives_05 fives_06 twos_01 twos_02 straight_01 straight_02 "
            "straight_03 sixes_01 sixes_02 fullHouse_01 lesson_end");
    }

    void linesAreTyped()
    {
        Stage stage;
        DialogItem speech(stage.game);
        int ends = 0;
        connect(&speech, &DialogItem::ended, [&] { ++ends; });
        const auto tap = [&] {
            speech.displayNextDialog();
            stage.pass(0.1);
        };
        speech.startDialog({ "first line", "second line" }, 0, DialogItem::Typed);
        stage.pass(0.35);
        const int typed = speech.property("characterIndex").toInt();
        QVERIFY2(typed > 2 && typed < 9, qPrintable(QString::number(typed)));
        for (int taps = 0; taps < 3; ++taps)
            tap();
        QCOMPARE(ends, 0);
        tap();
        tap();
        QCOMPARE(ends, 1);
    }
};

QTEST_MAIN(PracticeTest)
#include "practice_test.moc"
