#include "support/view_stage.h"

#include "match/die_motion.h"

#include <QtTest>

/** The face that a die shows is the one it was rolled: players would never forgive another. */
class DieTest : public QObject {
    Q_OBJECT

private slots:
    void landsOnItsFace();
    void liesWhereItBelongs();
    void fliesAway();
};

/** The face that a player sees, on a die whose faces differ in their colours. */
static int faceTowardsPlayer(ViewStage& stage, const QQuaternion& rotation)
{
    const QString file = stage.folder.filePath("skin.png");
    QImage skin(6, 4, QImage::Format_RGB32);
    for (int y = 0; y < 4; ++y)
        for (int x = 0; x < 6; ++x)
            skin.setPixel(x, y, QColor::fromHsv(50 * (1 + x / 2 + (y < 2 ? 3 : 0)), 255, 255).rgb());
    skin.save(file);

    QQmlComponent component(stage.view.engine());
    component.setData("import Brisundal.Rewards\nDie { edge: 200; skin: CoverSkin { } }", QUrl("qrc:/"));
    const std::unique_ptr<QObject> die(component.create());
    auto* cover = die->property("skin").value<QQuickItem*>();
    cover->setProperty("source", QUrl::fromLocalFile(file));
    const int ready = 1; // Image.Ready: it is read in the background
    if (!QTest::qWaitFor([&] { return cover->property("status").toInt() == ready; })) return -1;
    die->setProperty("turn", rotation);
    auto& item = dynamic_cast<QQuickItem&>(*die);
    item.setParentItem(stage.view.contentItem());
    const QPointF middle = item.boundingRect().center() * stage.view.devicePixelRatio();
    return (stage.view.grabWindow().pixelColor(middle.toPoint()).hsvHue() + 25) / 50;
}

static DieMotion& addDie(ViewStage& stage)
{
    auto& die = stage.game.add(std::make_unique<DieMotion>());
    die.setProperty("size", 100);
    die.setProperty("place", QPointF(300, 900));
    die.setProperty("air", QPointF(500, 800));
    return die;
}

void DieTest::landsOnItsFace()
{
    ViewStage stage;
    auto& die = addDie(stage);
    for (int face = 1; face <= 6; ++face) {
        die.setProperty("face", DieMotion::Rolling);
        stage.pass(0.02);
        const QQuaternion early = die.rotation();
        stage.pass(0.5);
        QVERIFY(die.rotation() != early);
        QCOMPARE(die.edge(), 100);
        QVERIFY(die.height() > 0.5);

        die.setProperty("face", face);
        stage.pass(0.3);
        QCOMPARE(faceTowardsPlayer(stage, die.rotation()), face);
        QCOMPARE(die.height(), 0);
        QCOMPARE(die.position(), QPointF(300, 900));
    }
}

void DieTest::liesWhereItBelongs()
{
    ViewStage stage;
    auto& die = addDie(stage);
    die.setProperty("face", 4);
    stage.pass(0.02);
    QCOMPARE(die.position(), QPointF(300, 900));

    die.setProperty("place", QPointF(300, 1100));
    stage.pass(0.3);
    QCOMPARE(die.position(), QPointF(300, 1100));
    QCOMPARE(faceTowardsPlayer(stage, die.rotation()), 4);

    die.setProperty("face", DieMotion::None);
    stage.pass(0.1);
    QCOMPARE(die.edge(), 0);
}

void DieTest::fliesAway()
{
    ViewStage stage;
    auto& die = addDie(stage);
    die.setProperty("face", 5);
    stage.pass(0.02);
    die.fly({ 700, 200 });
    die.setProperty("face", DieMotion::None); // it has left the table, but goes on to where it flies
    stage.pass(0.6);
    QVERIFY(die.edge() > 0);
    QVERIFY(die.position().x() > 500);
    stage.pass(0.3);
    QCOMPARE(die.edge(), 0);
}

QTEST_MAIN(DieTest)
#include "die_test.moc"
