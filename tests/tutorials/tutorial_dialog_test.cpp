/*
 * Tests the character's speech in a real window with real mouse clicks, so that the overlay
 * decides what gets through. Each test starts a dialog and lets the time pass that it needs. The
 * Outcome it got back tells whether the speech is still open, was tapped or was skipped, and the
 * buttons' own counters tell whether a tap reached them. Taps before a bubble's waiting time is
 * over have no effect, which is why the tests pass time first.
 */
#include "kit/dialog_message.h"
#include "support/view_stage.h"
#include "tutorials/tutorial_dialog.h"

#include <QtTest>

using End = TutorialDialog::End;

/** What the player can and can't tap while the tutorials' character speaks. */
class TutorialDialogTest : public QObject {
    Q_OBJECT

private slots:
    void onlyThePointedControlTakesTaps();
    void whatIsOnlyShownTakesNoTaps();
    void aBubbleWaitsUntilItCanBeRead();
    void whatPulsesComesToRest();
    void whatIsntThereIsSkipped();
    void itStepsAsideForADialog();
};

namespace {

// Two buttons that count their taps, with the overlay declared last so that it lies above them.
struct Screen : ViewStage {
    Screen()
    {
        QFile file(folder.filePath("Scene.qml"));
        file.open(QIODevice::WriteOnly);
        file.write("import QtQuick\nimport Brisundal.Kit\nimport Brisundal.Tutorials\nItem {\n"
                   "GameButton { objectName: 'pointed'; x: 100; y: 200; width: 300; property int taps; onClicked: ++taps }\n"
                   "GameButton { objectName: 'other'; x: 600; y: 200; width: 300; property int taps; onClicked: ++taps }\n"
                   "TutorialOverlay { anchors.fill: parent } }");
        // Closed before it is shown, or the text could still be in the buffer when the scene is
        // read.
        file.close();
        show(file.fileName());
        pass(0.5, 0.1);
    }
    void tap(QPoint place)
    {
        view.grabWindow(); // lays it out
        QTest::mouseClick(&view, Qt::LeftButton, {}, place);
        pass(0.05);
    }
    int taps(const QString& name) { return view.contentItem()->findChild<QQuickItem*>(name)->property("taps").toInt(); }

    TutorialDialog& tutor = game.the<TutorialDialog>();
    // Points inside the buttons, halfway across: 100 + 300 / 2 is 250, and 600 + 300 / 2 is 750.
    const QPoint pointed { 250, 270 }, other { 750, 270 };
};

}

void TutorialDialogTest::onlyThePointedControlTakesTaps()
{
    Screen screen;
    const Outcome<End> end = screen.tutor.startDialog({ .text = "new_tutorial_41", .control = "pointed" });
    screen.pass(0.5);
    QVERIFY(screen.tutor.lights().value(0).contains(screen.pointed));
    screen.tap(screen.other);
    QVERIFY(screen.game.the<DialogManager>().back()); // the key leads nowhere either
    QCOMPARE(screen.taps("other"), 0);
    QVERIFY(end.open());

    // One tap does both: it reaches the button and ends the speech. After that the other button
    // works again.
    screen.tap(screen.pointed);
    QCOMPARE(screen.taps("pointed"), 1);
    QCOMPARE(end.value(), End::Tapped);
    screen.tap(screen.other);
    QCOMPARE(screen.taps("other"), 1);
}

void TutorialDialogTest::whatIsOnlyShownTakesNoTaps()
{
    Screen screen;
    // The plus joins both buttons in one light. No control is named, so a tap on a lit button only
    // ends the speech.
    const Outcome<End> end = screen.tutor.startDialog({ .text = "a", .button = "ok", .light = "pointed + other" });
    screen.pass(1);
    QVERIFY(
        screen.tutor.lights().value(0).contains(screen.pointed) && screen.tutor.lights().value(0).contains(screen.other));
    screen.tap(screen.other);
    QCOMPARE(end.value(), End::Tapped);
    QCOMPARE(screen.taps("other"), 0);

    // The comma makes two lights, and the point halfway, at 500, 270, belongs to the overlay. As a
    // control is named this time, the other lit button does take its tap, and its count goes from
    // 0 to 1.
    screen.tutor.startDialog({ .text = "a", .control = "pointed", .light = "pointed, other" });
    screen.pass(0.5);
    QVERIFY(screen.tutor.contains((screen.pointed + screen.other) / 2)); // what is between them stays dark
    screen.tap(screen.other);
    QCOMPARE(screen.taps("other"), 1);
}

void TutorialDialogTest::aBubbleWaitsUntilItCanBeRead()
{
    Screen screen;
    // The wait depends on the length: 0.5 seconds below 50 letters, 1 second from 50 and 2 seconds
    // from 100. Each limit is tried on both sides.
    for (const auto& [length, delay] : std::map<int, double> { { 49, 0.5 }, { 50, 1 }, { 99, 1 }, { 100, 2 }, { 500, 2 } }) {
        const Outcome<End> end = screen.tutor.startDialog({ .text = QString(length, 'a'), .button = "ok" });
        screen.pass(delay - 0.1);
        // Too early by 0.1 seconds. As tap() itself lets 0.05 seconds pass, the second tap for 50
        // letters comes at 0.9 + 0.05 + 0.2 = 1.15 seconds, after the wait of 1.
        screen.tap(screen.other);
        QVERIFY2(end.open(), qPrintable(QString::number(length)));
        screen.pass(0.2);
        screen.tap(screen.other);
        QCOMPARE(end.value(), End::Tapped);
    }
    QCOMPARE(screen.taps("other"), 0);

    // Even the longest text can be tapped away at once when it hurries.
    const Outcome<End> end = screen.tutor.startDialog({ .text = QString(500, 'a'), .button = "ok", .hurries = true });
    screen.tap(screen.other);
    QCOMPARE(end.value(), End::Tapped);
}

void TutorialDialogTest::whatPulsesComesToRest()
{
    Screen screen;
    const auto* item = screen.view.contentItem()->findChild<QQuickItem*>("other");
    screen.tutor.startDialog({ .text = "a", .button = "ok", .pulsing = { "other" } });
    screen.pass(0.7);
    QVERIFY(item->scale() > 1.05);
    screen.tutor.hideDialog();
    // No time passes after hiding, so the size must be set back at once and not by an animation.
    QCOMPARE(item->scale(), 1.0);

    // Names to pulse can be patterns. Without a button or a control the speech ends by its own
    // time: 0.7 + 0.05 + 0.5 seconds are more than the 1 it lasts, and that end is reported as
    // Tapped too.
    const Outcome<End> end = screen.tutor.startDialog({ .text = "a", .light = "other", .pulsing = { "oth*" }, .lasts = 1 });
    screen.pass(0.7);
    QVERIFY(item->scale() > 1.05);
    screen.tap(screen.other);
    QCOMPARE(screen.taps("other"), 0);
    screen.pass(0.5);
    QCOMPARE(end.value(), End::Tapped);
}

void TutorialDialogTest::whatIsntThereIsSkipped()
{
    Screen screen;
    Outcome<End> end = screen.tutor.startDialog({ .control = "nowhere" });
    screen.pass(1);
    QCOMPARE(end.value(), End::Skipped);
    QVERIFY(!screen.tutor.isActive());

    end = screen.tutor.startDialog({ .control = "pointed" });
    screen.pass(0.5);
    // The item still exists but has left the scene, and that has to count as being gone.
    screen.view.contentItem()->findChild<QQuickItem*>("pointed")->setParentItem(nullptr); // as what is deleted later
    screen.pass(1);
    QCOMPARE(end.value(), End::Skipped);
}

void TutorialDialogTest::itStepsAsideForADialog()
{
    Screen screen;
    // The bubble has to give way whether the box was there before it or came later.
    for (bool dialogIsFirst : { false, true }) {
        DialogMessage* box = nullptr;
        const auto openBox = [&] { box = DialogMessage::show(screen.game, { .message = "a" }); };
        if (dialogIsFirst) openBox();
        const Outcome<End> end = screen.tutor.startDialog({ .control = "pointed" });
        if (!dialogIsFirst) openBox();
        screen.pass(2);
        QVERIFY(!screen.tutor.isShown());
        box->press(0);
        screen.pass(1);
        QVERIFY(screen.tutor.isShown());
        // Hidden for a while isn't ended: the same speech comes back and still waits for its tap.
        QVERIFY(end.open());
    }
}

QTEST_MAIN(TutorialDialogTest)
#include "tutorial_dialog_test.moc"
