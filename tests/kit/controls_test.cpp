#include "engine/input_blocker.h"
#include "kit/dialog_message.h"
#include "kit/message_dialog.h"
#include "kit/record_list.h"
#include "kit/wheel_spin.h"
#include "support/view_stage.h"

#include <QClipboard>
#include <QQmlContext>
#include <QQuickItem>
#include <QtTest>

/** The kit under a finger: which taps, keys and drags count. */
class ControlsTest : public QObject {
    Q_OBJECT

private slots:
    void nothingTakesTapsWhileItAppears();
    void whoTapsOnPaysNothing();
    void aHeldBackKeyClosesOneDialog();
    void aKeyPressesNothingBelowADialog();
    void aFingerPressesNothingUnderWhatHasComeOverIt();
    void aDialogLetsGoOfWhatIsPressed_data();
    void aDialogLetsGoOfWhatIsPressed();
    void aTapLetsGoOfAnotherFinger();
    void aButtonIsLeftWhileAnotherFingerDrags();
    void aNumberIsTakenFromWhatIsPasted();
    void anyWindowHoldsAPhone();
    void pagerFollowsTheFinger_data();
    void pagerFollowsTheFinger();
    void aCarouselGoesRoundOrToAndFro();
    void aCardStaysUnderAFinger();
    void aListKeepsItsPlace();
    void menuPagesSlide();
    void aGridCentresItsShortRow();
    void anArcTurnsItsItemToThePeak();
    void aWheelSpinsOnFromWhereItStands();
};

namespace {

struct Screen : ViewStage {
    explicit Screen(const QByteArray& qml, Language language = Language::English)
        : ViewStage(language)
    {
        view.rootContext()->setContextProperty("records", &records);
        QFile file(folder.filePath("Scene.qml"));
        file.open(QIODevice::WriteOnly);
        file.write("import QtQuick\nimport Brisundal.Kit\nItem { objectName: 'scene'; " + qml + " }");
        file.close();
        show(file.fileName());
        pass(0.5, 0.1);
    }

    QPoint centreOf(const QString& name)
    {
        view.grabWindow(); // lays it out
        const QQuickItem* item = find(name);
        return item->mapToScene(item->boundingRect().center()).toPoint();
    }
    void tap(const QString& name) { QTest::mouseClick(&view, Qt::LeftButton, {}, centreOf(name)); }

    RecordList records;
};

}

void ControlsTest::nothingTakesTapsWhileItAppears()
{
    Screen screen(
        "GameButton { objectName: 'button'; enabled: false; property int taps; onClicked: ++taps }\n"
        "Tappable { objectName: 'turn'; y: 400; width: 200; height: 200; awaited: true; enabled: false; visible: false\n"
        "           property int taps; onClicked: ++taps }");
    QQuickItem& turn = *screen.find("turn");
    turn.setVisible(true);
    turn.setEnabled(true);
    screen.tap("turn");
    QCOMPARE(turn.property("taps"), 1);
    screen.find("button")->setEnabled(true);
    for (const int taps : { 0, 1 }) {
        screen.pass(0.25, 0.05);
        screen.tap("button");
        QCOMPARE(screen.find("button")->property("taps"), taps);
    }

    auto& dialogs = screen.game.the<DialogManager>();
    DialogMessage* first = DialogMessage::show(screen.game, { .message = "a" });
    dialogs.spawn<DialogMessage>(DialogShowOption::Queue, [](DialogMessage& box) { box.buttons = QStringList { "yes" }; });
    first->close();
    for (const bool stays : { true, true, false }) { // unseen, coming in, there
        screen.pass(0.27, 0.03);
        screen.tap("yes");
        QCOMPARE(dialogs.isShowing(), stays);
    }
}

void ControlsTest::whoTapsOnPaysNothing()
{
    Screen screen("GameButton { width: 200; onClicked: priced.visible = true }\n"
                  "PriceButton { id: priced; objectName: 'priced'; visible: false; width: 400; height: 200; price: 5\n"
                  "              property int taps; onClicked: ++taps }");
    screen.pass(0.5, 0.1);
    const auto tapsOn = [&](int taps, double pause = 0.5, double frame = 0.1) {
        for (int tap = 0; tap < taps; ++tap) {
            QTest::mouseClick(&screen.view, Qt::LeftButton, {}, { 100, 40 });
            screen.pass(pause, frame);
        }
        return screen.find("priced")->property("taps").toInt();
    };
    QCOMPARE(tapsOn(9, 0.9, 0.3), 0); // it has come under the finger, whose taps wait while slow frames are drawn
    QCOMPARE(tapsOn(9), 0);
    screen.pass(0.3, 0.1);
    QCOMPARE(tapsOn(3), 3); // it was there

    DialogMessage* message = DialogMessage::show(screen.game, { .message = "a" });
    tapsOn(2);
    message->close();
    QCOMPARE(tapsOn(5), 3); // it was covered
    screen.pass(0.3, 0.1);
    QCOMPARE(tapsOn(1), 4);

    const auto goesTo = [&](std::initializer_list<int> places) {
        screen.find("priced")->setVisible(false);
        screen.pass(0.3, 0.1);
        for (const int x : places) {
            QTest::mouseClick(&screen.view, Qt::LeftButton, {}, { x, 40 });
            screen.pass(0.5, 0.1);
        }
        return screen.find("priced")->property("taps").toInt();
    };
    QCOMPARE(goesTo({ 300, 100, 300, 100 }), 4); // to and fro
    QCOMPARE(goesTo({ 100, 300 }), 5); // on purpose
}

void ControlsTest::aHeldBackKeyClosesOneDialog()
{
    Screen screen("");
    const QPointer lower = DialogMessage::show(screen.game, { .message = "a" });
    const QPointer upper = DialogMessage::show(screen.game, { .message = "b" });
    const auto key = [&](QEvent::Type type, bool repeated) {
        screen.pass(0.5, 0.25);
        QKeyEvent event(type, Qt::Key_Escape, Qt::NoModifier, {}, repeated);
        QCoreApplication::sendEvent(screen.view.rootObject(), &event);
    };
    key(QEvent::KeyPress, false);
    key(QEvent::KeyRelease, true);
    key(QEvent::KeyPress, true);
    QVERIFY(upper && upper->isOpen());
    key(QEvent::KeyRelease, false);
    QVERIFY(!upper->isOpen() && lower->isOpen());
}

void ControlsTest::aKeyPressesNothingBelowADialog()
{
    Screen screen("GameButton { objectName: 'button'; property int taps; onClicked: ++taps }");
    screen.pass(0.5, 0.1);
    screen.tap("button");
    DialogMessage::show(screen.game, { .message = "a" });
    screen.pass(0.5, 0.1);
    QTest::keyClick(&screen.view, Qt::Key_Space);
    QCOMPARE(screen.find("button")->property("taps"), 1);
}

void ControlsTest::aFingerPressesNothingUnderWhatHasComeOverIt()
{
    Screen screen(
        "GameButton { objectName: 'button'; property int taps; onClicked: ++taps }"
        "Pager { objectName: 'pager'; y: 500; width: 1080; height: 300; model: 3; delegate: Item { width: 1080 } }");
    screen.pass(0.5, 0.1);
    const std::unique_ptr<QPointingDevice> glass(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&screen.view, glass.get()); };
    const auto tapsWhen = [&](const std::function<void()>& happens) {
        touch().press(0, { 50, 50 });
        happens();
        screen.pass(1, 0.1);
        touch().release(0, { 50, 50 });
        return screen.find("button")->property("taps").toInt();
    };
    QCOMPARE(tapsWhen([] { }), 1);
    QCOMPARE(tapsWhen([&] { QMetaObject::invokeMethod(screen.find("button"), "pause"); }), 1);
    auto& blocker = screen.game.the<InputBlocker>();
    InputBlock block;
    QCOMPARE(tapsWhen([&] { block = blocker.block(&blocker, "a test"); }), 1);
    block.release();
    touch().press(0, { 900, 600 });
    block = blocker.block(&blocker, "a test");
    touch().move(0, { 100, 600 });
    touch().release(0, { 100, 600 });
    QCOMPARE(screen.find("pager")->property("current"), 0);
    block.release();
    touch().press(0, { 900, 600 }).press(1, { 50, 50 });
    touch().move(0, { 600, 600 }).stationary(1);
    block = blocker.block(&blocker, "a test");
    touch().release(0, { 600, 600 }).stationary(1);
    touch().release(1, { 50, 50 });
    QCOMPARE(screen.find("pager")->property("dragging"), false);
    block.release();

    const QQuickItem& pager = *screen.find("pager");
    touch().press(0, { 900, 600 });
    touch().move(0, { 300, 600 });
    block = blocker.block(&blocker, "a test");
    touch().move(0, { 200, 600 }).press(1, { 50, 50 });
    touch().move(0, { 100, 600 }).move(1, { 50, 50 });
    touch().move(0, { 100, 600 }).release(1, { 50, 50 });
    touch().release(0, { 100, 600 });
    QCOMPARE(pager.property("current"), 1);
    block.release();
    touch().press(0, { 50, 400 }).press(1, { 900, 600 });
    touch().move(0, { 50, 400 }).move(1, { 300, 600 });
    QCOMPARE(pager.property("dragging"), true);
    touch().release(0, { 50, 400 }).release(1, { 300, 600 });
    QCOMPARE(pager.property("current"), 2);

    int answers = 0;
    const auto answer = [&] { ++answers; };
    const MessageDialogData question { .messageText = "a",
        .buttons = { { .text = "no", .buttonAction = answer }, { .text = "yes", .buttonAction = answer } } };
    QCOMPARE(tapsWhen([&] { MessageDialog::show(screen.game, question); }), 1);
    const QPoint no = screen.centreOf("no"), yes = screen.centreOf("yes");
    touch().press(1, no).press(2, yes);
    touch().release(1, no).stationary(2);
    touch().release(2, yes);
    QCOMPARE(answers, 1);
}

void ControlsTest::aDialogLetsGoOfWhatIsPressed_data()
{
    QTest::addColumn<bool>("mouse");
    QTest::newRow("by a finger") << false;
    QTest::newRow("by a mouse") << true;
}

void ControlsTest::aDialogLetsGoOfWhatIsPressed()
{
    QFETCH(bool, mouse);
    Screen screen(
        "GameButton { objectName: 'button'; width: 200; property int taps; onClicked: ++taps }\n"
        "MouseArea { objectName: 'area'; x: 300; width: 200; height: 200; property int taps; onClicked: ++taps }\n"
        "Item { objectName: 'item'; x: 600; width: 200; height: 200; property int taps\n"
        "       TapHandler { onTapped: ++parent.taps } }\n"
        "Pager { objectName: 'pager'; y: 300; width: 1080; height: 300; model: 3; delegate: Item { width: 1080 } }\n"
        "Carousel { objectName: 'carousel'; y: 600; width: 1080; height: 300; model: 3\n"
        "           delegate: Item { width: 1080; height: 300 } }\n"
        "ScrollList { objectName: 'list'; y: 900; width: 1080; height: 900; model: 30\n"
        "             delegate: GameButton { width: 1000 } }\n"
        "FingerWatch { objectName: 'watch' }");
    screen.pass(0.5, 0.1);
    QWindow* window = &screen.view;
    const std::unique_ptr<QPointingDevice> glass(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(window, glass.get()); };
    const auto press
        = [&](QPoint at) { mouse ? QTest::mousePress(window, Qt::LeftButton, {}, at) : void(touch().press(0, at)); };
    const auto move = [&](QPoint to) { mouse ? QTest::mouseMove(window, to) : void(touch().move(0, to)); };
    const auto release
        = [&](QPoint at) { mouse ? QTest::mouseRelease(window, Qt::LeftButton, {}, at) : void(touch().release(0, at)); };
    const auto openDialog = [&] {
        DialogMessage::show(screen.game, { .message = "a" });
        screen.pass(1, 0.1);
    };
    const auto answer = [&] {
        const QPoint ok = screen.centreOf("ok");
        press(ok);
        release(ok);
        screen.pass(1, 0.1);
        return !screen.game.the<DialogManager>().isShowing();
    };

    for (const char* name : { "button", "area", "item" }) {
        const QPoint at = screen.centreOf(name);
        press(at);
        QVERIFY(screen.find("watch")->property("touched").toBool());
        openDialog();
        QVERIFY(!screen.find("watch")->property("touched").toBool());
        release(at);
        QCOMPARE(screen.find(name)->property("taps"), 0);
        QVERIFY(answer());
        const QPoint beside = at + QPoint(30, 0); // or it would be a double tap
        press(beside);
        release(beside);
        QCOMPARE(screen.find(name)->property("taps"), 1);
    }
    const std::tuple<const char*, const char*, QPoint> drags[]
        = { { "pager", "place", { -1, 0 } }, { "carousel", "offset", { -1, 0 } }, { "list", "contentY", { 0, 1 } } };
    for (const auto& [name, place, way] : drags) {
        const QPoint from = screen.centreOf(name);
        const QQuickItem& item = *screen.find(name);
        const QVariant before = item.property(place);
        press(from);
        for (const int far : { 20, 40, 60 }) {
            move(from + far * way);
            screen.pass(0.1, 0.1);
        }
        QVERIFY(item.property("dragging").toBool());
        openDialog();
        QCOMPARE(item.property(place), before);
        for (const int far : { 100, 200 })
            move(from + far * way);
        release(from + 200 * way);
        screen.pass(1, 0.1);
        QCOMPARE(item.property(place), before);
        QVERIFY(answer());
    }
}

void ControlsTest::aTapLetsGoOfAnotherFinger()
{
    Screen screen(
        "TapHandler { onTapped: parent.z = 1 } GameButton { objectName: 'button'; property int taps; onClicked: ++taps }");
    const QQuickItem* scene = screen.find("scene");
    auto& blocker = screen.game.the<InputBlocker>();
    InputBlock block;
    connect(scene, &QQuickItem::zChanged, scene, [&] { block = blocker.block(&blocker, "a test"); });
    const std::unique_ptr<QPointingDevice> glass(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&screen.view, glass.get()); };
    touch().press(1, { 50, 50 });
    touch().move(1, { 50, 50 }).press(0, { 500, 500 });
    touch().move(1, { 50, 50 }).release(0, { 500, 500 });
    touch().release(1, { 50, 50 });
    QVERIFY(blocker.blocked());
    QCOMPARE(screen.find("button")->property("taps"), 0);
}

void ControlsTest::aButtonIsLeftWhileAnotherFingerDrags()
{
    Screen screen(
        "GameButton { objectName: 'button' }"
        "Pager { objectName: 'pager'; y: 500; width: 1080; height: 300; model: 3; delegate: Item { width: 1080 } }");
    screen.pass(0.5, 0.1);
    const std::unique_ptr<QPointingDevice> glass(QTest::createTouchDevice());
    const auto touch = [&] { return QTest::touchEvent(&screen.view, glass.get()); };
    const QPoint button(50, 50);
    touch().press(0, { 900, 600 });
    touch().move(0, { 900, 600 }).press(1, button);
    for (const int x : { 850, 800, 750 })
        touch().move(0, { x, 600 }).move(1, button);
    QVERIFY(screen.find("button")->property("pressed").toBool());
    QVERIFY(screen.find("pager")->property("dragging").toBool());
    touch().move(0, { 700, 600 }).release(1, button);
    QVERIFY(!screen.find("button")->property("pressed").toBool());
    touch().move(0, { 300, 600 });
    touch().release(0, { 300, 600 });
    QCOMPARE(screen.find("pager")->property("current"), 1);
}

void ControlsTest::aNumberIsTakenFromWhatIsPasted()
{
    Screen screen("DigitsField { objectName: 'field'; digits: 11; width: 600 }");
    QQuickItem* field = screen.find("field");
    const std::pair<QString, QString> cases[]
        = { { "\r\n 0912 000 ۰۰۰۱ \n", "0912000۰۰۰۱" }, { "091200000012", "" }, { "0912-000-0001", "" } };
    for (const auto& [copied, number] : cases) {
        QGuiApplication::clipboard()->setText(copied);
        QMetaObject::invokeMethod(field, "clear");
        QMetaObject::invokeMethod(field, "paste");
        QCOMPARE(field->property("text"), number);
    }
}

void ControlsTest::anyWindowHoldsAPhone()
{
    Screen screen("");
    const QQuickItem* scene = screen.find("scene");
    const std::pair<QSizeF, QRectF> cases[] = { { { 540, 1080 }, { 0, 0, 540, 1080 } },
        { { 2000, 960 }, { 730, 0, 540, 960 } }, { { 540, 2000 }, { 0, 300, 540, 1400 } } };
    for (const auto& [window, place] : cases) {
        screen.view.rootObject()->setSize(window);
        QCOMPARE(scene->width(), 1080);
        QCOMPARE(scene->mapRectToScene(scene->boundingRect()), place);
    }
}

void ControlsTest::pagerFollowsTheFinger_data()
{
    QTest::addColumn<Language>("language");
    QTest::addColumn<int>("way"); // from page 1, to the right
    QTest::addColumn<double>("time");
    QTest::addColumn<double>("rest");
    QTest::addColumn<int>("page");
    QTest::addColumn<QString>("told");
    QTest::newRow("swipe") << Language::English << -240 << 0.12 << 0.0 << 2 << "";
    QTest::newRow("swipe, right to left") << Language::Local << -240 << 0.12 << 0.0 << 0 << "";
    QTest::newRow("slow and short") << Language::English << -240 << 0.6 << 0.0 << 1 << "slow";
    QTest::newRow("far, then resting") << Language::Local << 720 << 0.12 << 0.3 << 2 << "resting";
}

void ControlsTest::pagerFollowsTheFinger()
{
    QFETCH(Language, language);
    QFETCH(int, way);
    QFETCH(double, time);
    QFETCH(double, rest);
    QFETCH(int, page);
    Screen screen("Pager { objectName: 'pager'; anchors.fill: parent; model: 4; current: 1; property string told;"
                  "onSlowReleased: (resting) => told = resting ? 'resting' : 'slow';"
                  "delegate: Item { objectName: 'page' + index; width: 1080; height: 500 } }",
        language);
    QPoint finger(300, 300);
    QTest::mousePress(&screen.view, Qt::LeftButton, {}, finger);
    for (int step = 0; step < 12; ++step) {
        screen.pass(time / 12, 0.05);
        QTest::mouseMove(&screen.view, finger += QPoint(way / 12, 0));
    }
    screen.pass(rest, 0.05);
    QTest::mouseRelease(&screen.view, Qt::LeftButton, {}, finger);
    screen.pass(0.05);
    QVERIFY(screen.find("pager")->property("place").toDouble() != page); // it glides there
    screen.pass(0.6, 0.1);
    QTEST(screen.find("pager")->property("told").toString(), "told");
    QCOMPARE(screen.find("pager")->property("current"), page);
    QCOMPARE(screen.find("page" + QString::number(page))->mapToScene({}).x(), 0);
}

void ControlsTest::aCarouselGoesRoundOrToAndFro()
{
    for (const auto& [infinite, expected] : { std::pair { "true", "12012" }, std::pair { "false", "12101" } }) {
        Screen screen(QByteArray("Carousel { objectName: 'carousel'; width: 700; height: 600; model: 3; "
                                 "delegate: Item { width: 700; height: 600 } infiniteScroll: ")
            + infinite + " }");
        QString seen;
        for (int step = 0; step < 5; ++step) {
            screen.pass(3.1, 0.05);
            seen += screen.find("carousel")->property("currentIndex").toString();
        }
        QCOMPARE(seen, expected);
    }
}

void ControlsTest::aCardStaysUnderAFinger()
{
    Screen screen("Carousel { objectName: 'carousel'; width: 700; height: 600; model: 3; "
                  "delegate: Tappable { width: 700; height: 600 } }");
    const QPoint finger = screen.find("carousel")->mapToScene({ 350, 300 }).toPoint();
    QTest::mousePress(&screen.view, Qt::LeftButton, {}, finger);
    screen.pass(5, 0.05);
    QCOMPARE(screen.find("carousel")->property("currentIndex").toInt(), 0);
    QTest::mouseRelease(&screen.view, Qt::LeftButton, {}, finger);
    screen.pass(7, 0.05);
    QVERIFY(screen.find("carousel")->property("currentIndex").toInt() > 0);
}

void ControlsTest::aListKeepsItsPlace()
{
    Screen screen("ScrollList { objectName: 'list'; anchors.fill: parent; model: records;"
                  "delegate: Item { required property var modelData; objectName: modelData.name; height: 176 } }");
    const auto fill = [&](const QString& prefix, int count) {
        screen.records.assign(std::vector<int>(size_t(count)),
            [&, row = 0](int) mutable { return QVariantMap { { "name", prefix + QString::number(row++) } }; });
        screen.view.grabWindow();
    };
    fill("old", 1000);
    screen.find("list")->setProperty("contentY", 20000);
    fill("new", 900);
    QCOMPARE(screen.find("new100")->mapToScene({}).y(), 0);
    QVERIFY(!screen.find("new500"));
}

void ControlsTest::menuPagesSlide()
{
    // It is disabled at first, like everything in a dialog that is coming in.
    Screen screen(
        "MenuPages { objectName: 'menu'; width: 1000; enabled: false; property string told;"
        "onCurrentIndexChanged: told += currentIndex;"
        "component Page: MenuPage { onEntered: parent.told += '+' + objectName; onExited: parent.told += '-' + objectName }"
        "Page { objectName: 'a' } Page { objectName: 'b' } Page { objectName: 'c' } }");
    QQuickItem *menu = screen.find("menu"), *a = screen.find("a"), *b = screen.find("b"), *c = screen.find("c");
    QMetaObject::invokeMethod(b, "switchToThisPage");
    QVERIFY(a->isVisible() && a->x() == 0 && !b->isVisible());

    menu->setEnabled(true);
    for (int taps = 0; taps < 2; ++taps)
        QMetaObject::invokeMethod(c, "switchToThisPage");
    screen.pass(0.1);
    QVERIFY(a->isVisible() && a->x() < 0 && c->x() > 0);
    QCOMPARE(qRound(c->x() - a->x()), 1000);
    QCOMPARE(b->x(), -1000);
    screen.pass(0.3);
    QVERIFY(!a->isVisible() && c->x() == 0);
    QCOMPARE(menu->property("told"), "+a-a2+c"); // and no other on the way: what shows the choice would slide in with it
}

void ControlsTest::aGridCentresItsShortRow()
{
    const std::pair<QByteArray, QString> grids[] = {
        { "", "0,0 1,0 2,0 0.5,1 1.5,1" },
        { "reverse: true;", "0.5,0 1.5,0 0,1 1,1 2,1" },
        { "reverse: true; LayoutMirroring.enabled: true;", "1.5,0 0.5,0 2,1 1,1 0,1" },
    };
    for (const auto& [settings, expected] : grids) {
        Screen screen("CentredGrid { width: 300; cellWidth: 100; spacing: 0;" + settings
            + "Repeater { model: 5; Item { objectName: index } } }");
        QStringList places;
        for (int cell = 0; cell < 5; ++cell) {
            const QPointF place = screen.find(QString::number(cell))->position() / 100;
            places << QString("%1,%2").arg(place.x()).arg(place.y());
        }
        QCOMPARE(places.join(' '), expected);
    }
}

void ControlsTest::anArcTurnsItsItemToThePeak()
{
    for (const Language language : { Language::English, Language::Local }) {
        Screen screen("ArcLayout { objectName: 'arc'; peak: Qt.point(0, 0); side: Qt.point(300, 300); model: 5;"
                      "moveSpeed: 1; delegate: Item { objectName: 'item' + parent.index } }",
            language);
        const auto place = [&](const char* name) { return screen.find(name)->parentItem()->position().toPoint(); };
        const QPoint next(language == Language::English ? 172 : -172, 54);
        QCOMPARE(place("item1"), next);
        screen.find("arc")->setProperty("index", 3);
        screen.pass(0.7, 0.05); // no longer than for a single place
        QCOMPARE(place("item3"), QPoint(0, 0));
        QCOMPARE(place("item4"), next);
    }
}

void ControlsTest::aWheelSpinsOnFromWhereItStands()
{
    Screen screen("");
    WheelSpin spin(screen.game);
    spin.to(5, 6, 1);
    screen.pass(4.2, 0.1);
    QCOMPARE(spin.angle(), 1740);
    spin.to(0, 6);
    QCOMPARE(spin.angle(), 300);
    screen.pass(5.2, 0.1);
    QCOMPARE(spin.angle(), 1440);
}

QTEST_MAIN(ControlsTest)
#include "controls_test.moc"
