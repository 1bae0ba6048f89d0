#include "data/localization.h"
#include "kit/dialog_message.h"
#include "kit/loading.h"
#include "kit/open_link.h"
#include "support/stage.h"

#include <QtTest>

class Question : public DialogMessage {
    Q_OBJECT
};

/** The stack of dialogs and the change of scenes: what a player finds on the screen, and that it never stays blocked. */
class DialogsTest : public QObject {
    Q_OBJECT

private slots:
    void order_data();
    void order();
    void aThirdOfAKindTakesTheUpperOnesPlace();
    void answers();
    void backKey();
    void closingWhileLeaving();
    void closingAllLeavesNothingWaiting();
    void lowLevelInPersian();
    void aLinkThatNothingOpens_data();
    void aLinkThatNothingOpens();
    void waitsForQuiet();
    void latestSceneWins();
};

using Option = DialogShowOption;

template <class Box = DialogMessage> static Box* say(Stage& stage, const QString& text, Option option = Option::OnTop)
{
    return stage.game.the<DialogManager>().spawn<Box>(option, [=](Box& box) { box.message = text; });
}

/** What is on the screen, from the bottom to the top. */
static QString shown(Stage& stage)
{
    const QAbstractItemModel& model = *stage.game.the<DialogManager>().shown();
    QString texts;
    for (int row = 0; row < model.rowCount(); ++row)
        texts += qobject_cast<DialogMessage*>(model.index(row, 0).data(Qt::UserRole).value<BaseDialog*>())->message;
    return texts;
}

void DialogsTest::order_data()
{
    QTest::addColumn<QList<Option>>("options"); // of the dialogs a, b, c …, requested one after the other
    QTest::addColumn<QStringList>("screens"); // at first, and after each closing of the topmost one

    using Options = QList<Option>;
    QTest::newRow("on top") << Options { Option::OnTop, Option::OnTop } << QStringList { "ab", "a", "" };
    QTest::newRow("replace") << Options { Option::OnTop, Option::OnTop, Option::ReplaceCurrent }
                             << QStringList { "ac", "a", "" };
    QTest::newRow("queue") << Options { Option::OnTop, Option::Queue, Option::Queue } << QStringList { "a", "b", "c", "" };
    QTest::newRow("after all") << Options { Option::OnTop, Option::OnTop, Option::ShowAfterAll }
                               << QStringList { "ab", "a", "c", "" };
    QTest::newRow("queue before after all")
        << Options { Option::OnTop, Option::ShowAfterAll, Option::Queue } << QStringList { "a", "c", "b", "" };
    QTest::newRow("nothing to wait for") << Options { Option::Queue, Option::ShowAfterAll } << QStringList { "a", "b", "" };
}

void DialogsTest::order()
{
    QFETCH(QList<Option>, options);
    QFETCH(QStringList, screens);

    Stage stage;
    DialogManager& dialogs = stage.game.the<DialogManager>();
    char name = 'a';
    for (const Option option : options) {
        say(stage, QChar(name++), option);
        stage.pass(1);
    }
    for (const QString& screen : screens) {
        QCOMPARE(shown(stage), screen);
        QCOMPARE(dialogs.isShowing(), !screen.isEmpty());
        dialogs.back();
        stage.pass(1);
    }
    QVERIFY(!dialogs.hasAny());
}

void DialogsTest::aThirdOfAKindTakesTheUpperOnesPlace()
{
    Stage stage;
    say<Question>(stage, "a");
    say<Question>(stage, "b");
    say(stage, "c");
    say<Question>(stage, "d");
    stage.pass(1);
    QCOMPARE(shown(stage), "acd");
}

void DialogsTest::answers()
{
    struct Asker : Component {
        Routine ask() { answer = co_await box()->answer(); }
        DialogMessage* box() { return DialogMessage::show(game(), { .message = "sure", .buttons = { "no", "yes" } }); }
        int answer = -2;
    };
    for (const int pressed : { 0, 1, -1 }) {
        Stage stage;
        Asker& asker = stage.game.add(std::make_unique<Asker>());
        asker.ask();
        stage.pass(1);
        auto* box = stage.game.the<DialogManager>().opened<DialogMessage>();
        if (pressed < 0)
            box->close();
        else
            box->press(pressed);
        stage.pass(0.1);
        QCOMPARE(asker.answer, pressed);
    }
}

void DialogsTest::backKey()
{
    Stage stage;
    DialogManager& dialogs = stage.game.the<DialogManager>();
    QVERIFY(!dialogs.back()); // somebody else may have the key

    DialogMessage* terms
        = DialogMessage::show(stage.game, { .message = "terms", .buttons = { "read", "agree" }, .staysOpenOn = 0 });
    stage.pass(1);
    QVERIFY(dialogs.back());
    terms->press(0);
    stage.pass(1);
    QCOMPARE(shown(stage), "terms"); // no way round
    terms->press(1);
    QVERIFY(dialogs.back()); // a second press isn't for the scene that still lies under it
    stage.pass(1);
    QCOMPARE(shown(stage), "");
    QVERIFY(!dialogs.back());
}

void DialogsTest::closingWhileLeaving()
{
    Stage stage;
    DialogManager& dialogs = stage.game.the<DialogManager>();
    DialogMessage* first = say(stage, "a");
    say(stage, "b", Option::Queue);
    stage.pass(1);
    first->close();
    first->close(); // a hasty finger
    stage.pass(1);
    QCOMPARE(shown(stage), "b");

    say(stage, "c", Option::Queue);
    dialogs.closeAll();
    stage.pass(1);
    QCOMPARE(shown(stage), "");
    say(stage, "d");
    stage.pass(1);
    QCOMPARE(shown(stage), "d");
}

void DialogsTest::closingAllLeavesNothingWaiting()
{
    Stage stage;
    DialogManager& dialogs = stage.game.the<DialogManager>();
    for (const char* text : { "a", "b" })
        connect(say(stage, text), &BaseDialog::closed, this, [&] { say(stage, "c", Option::ShowAfterAll); });
    dialogs.closeAll();
    stage.pass(1);
    QVERIFY(!dialogs.isBusy());
    QVERIFY(say(stage, "d", Option::Queue));
}

void DialogsTest::lowLevelInPersian()
{
    Stage stage;
    stage.game.the<LocalizationManager>().setRouterLocalization("Local");
    QVERIFY(DialogMessage::showLowLevelDialog(stage.game, 12)->message.contains("۱۲"));
}

void DialogsTest::aLinkThatNothingOpens_data()
{
    QTest::addColumn<QString>("link");
    QTest::addColumn<QString>("shown");
    QTest::newRow("page") << "https://brisundal.example/en/support?token=secret"
                          << "\u2066brisundal.example/en/support\u2069";
    QTest::newRow("page on this machine") << "http://127.0.0.1:17401/terms?language=Turkish"
                                          << "\u2066127.0.0.1:17401/terms\u2069";
    QTest::newRow("mail") << "mailto:support@brisundal.example"
                          << "\u2066support@brisundal.example\u2069";
    QTest::newRow("store") << "market://details?id=game"
                           << "";
}

void DialogsTest::aLinkThatNothingOpens()
{
    QFETCH(QString, link);
    Stage stage;
    openLink(stage.game, link); // a test without a window has no browser
    const auto* box = stage.game.the<DialogManager>().opened<DialogMessage>();
    QVERIFY(box);
    QTEST(box->message.section('\n', 1), "shown");
}

void DialogsTest::waitsForQuiet()
{
    Stage stage;
    DialogManager& dialogs = stage.game.the<DialogManager>();
    bool busy = true, ran = false;
    dialogs.addBusyCondition([&] { return busy; });
    DialogMessage* box = say(stage, "a");
    dialogs.showAfterDialogs([&] { ran = true; });
    stage.pass(2);
    box->close();
    stage.pass(2);
    QVERIFY(!ran);
    busy = false;
    stage.pass(0.5);
    QVERIFY(ran);
}

void DialogsTest::latestSceneWins()
{
    Stage stage;
    Loading& loading = stage.game.the<Loading>();
    for (const char* name : { "Menu", "Match", "Loading" })
        loading.addScene(name, name);
    loading.loadScene("Loading");
    loading.fadeOut();
    stage.pass(1);

    loading.loadScene("Match");
    QVERIFY(stage.game.the<InputBlocker>().blocked());
    stage.pass(0.3);
    loading.loadScene("Menu"); // while the curtain closes
    loading.fadeOut(); // the old scene has its own ideas
    stage.pass(1);
    QCOMPARE(loading.sceneName(), "Menu");
    QVERIFY(loading.isFaded());

    stage.pass(25);
    loading.loadScene("Match"); // the menu was never seen, and what follows may wait as long
    stage.pass(25);
    QVERIFY(stage.game.the<InputBlocker>().blocked());

    loading.fadeOut();
    QVERIFY(!loading.isFaded() && !stage.game.the<InputBlocker>().blocked());
}

QTEST_GUILESS_MAIN(DialogsTest)
#include "dialogs_test.moc"
