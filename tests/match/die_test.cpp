#include "support/stage.h"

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

struct Vertex {
    QVector3D position, normal;
    QVector2D skin;
};

/** The corners of the mesh that players see. */
static std::vector<Vertex> readDie()
{
    QFile file(":/assets/die/die.mesh");
    if (!file.open(QIODevice::ReadOnly)) qFatal("There is no die");
    const QByteArray mesh = file.readAll();
    const QByteArray lastName("attr_uv0\0\0\0\0", 12); // of what a corner has; the corners follow
    std::vector<Vertex> corners(qFromLittleEndian<quint32>(mesh.data() + 28) / sizeof(Vertex));
    std::memcpy(corners.data(), mesh.data() + mesh.indexOf(lastName) + lastName.size(), corners.size() * sizeof(Vertex));
    return corners;
}

/** The face of the skin that looks at the player most. */
static int faceTowardsPlayer(const QQuaternion& rotation)
{
    static const std::vector<Vertex> die = readDie();
    std::map<int, float> towards; // by face
    for (const Vertex& corner : die) {
        const int column = int(corner.skin.x() * 2.999f), row = int(corner.skin.y() * 1.999f);
        towards[1 + column + 3 * row] += rotation.rotatedVector(corner.normal).z();
    }
    return std::max_element(towards.begin(), towards.end(), [](auto& a, auto& b) { return a.second < b.second; })->first;
}

static DieMotion& addDie(Stage& stage)
{
    auto& die = stage.game.add(std::make_unique<DieMotion>());
    die.setProperty("size", 100);
    die.setProperty("place", QPointF(300, 900));
    die.setProperty("air", QPointF(500, 800));
    return die;
}

void DieTest::landsOnItsFace()
{
    Stage stage;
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
        QCOMPARE(faceTowardsPlayer(die.rotation()), face);
        QCOMPARE(die.height(), 0);
        QCOMPARE(die.position(), QVector3D(300, -900, 0));
    }
}

void DieTest::liesWhereItBelongs()
{
    Stage stage;
    auto& die = addDie(stage);
    die.setProperty("face", 4);
    stage.pass(0.02);
    QCOMPARE(die.position(), QVector3D(300, -900, 0));

    die.setProperty("place", QPointF(300, 1100));
    stage.pass(0.3);
    QCOMPARE(die.position(), QVector3D(300, -1100, 0));
    QCOMPARE(faceTowardsPlayer(die.rotation()), 4);

    die.setProperty("face", DieMotion::None);
    stage.pass(0.1);
    QCOMPARE(die.edge(), 0);
}

void DieTest::fliesAway()
{
    Stage stage;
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

QTEST_GUILESS_MAIN(DieTest)
#include "die_test.moc"
