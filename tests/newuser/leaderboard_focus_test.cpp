#include "support/source_folder.h"
#include "support/view_stage.h"
#include "tutorials/tutorial_dialog.h"

#include <QtTest>

class LeaderboardFocusTest : public QObject {
    Q_OBJECT

private slots:
    void aNewcomerSeesTheirPlaceAndTheWayBack();
};

void LeaderboardFocusTest::aNewcomerSeesTheirPlaceAndTheWayBack()
{
    ViewStage stage;
    stage.show(inSource("src/features/newuser/NewUserTutorialLeaderboard.sample.qml"), "plays");
    auto& tutor = stage.game.the<TutorialDialog>();
    const auto lights = [&](const QString& name) {
        const auto* item = stage.view.contentItem()->findChild<QQuickItem*>(name);
        return item && tutor.lights().value(0).contains(item->mapRectToScene(item->boundingRect()).center());
    };
    stage.pass(3);
    QCOMPARE(tutor.text(), "new_tutorial_leaderboard");
    QVERIFY(lights("own row"));
    tutor.endDialog();
    stage.pass(3);
    QCOMPARE(tutor.text(), "new_tutorial_leaderboard_1");
    QVERIFY(lights("close"));
    tutor.endDialog(); // only the way back ends it
    QVERIFY(tutor.isActive());

    stage.view.grabWindow();
    QTest::mouseClick(&stage.view, Qt::LeftButton, {}, tutor.lights().value(0).center().toPoint());
    stage.pass(0.5);
    QVERIFY(!tutor.isActive());
}

QTEST_MAIN(LeaderboardFocusTest)
#include "leaderboard_focus_test.moc"
