#include "engine/canvas.h"
#include "engine/scrolling.h"
#include "engine/tween.h"
#include "support/stage.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QTest>

/** A fresh game with a few items in it, and somebody who waits for tweens. */
struct Scene : Stage {
    Scene()
    {
        game.hangOn(engine);
        QQmlComponent component(&engine);
        component.setData(R"(
            import QtQuick
            Item {
                width: 1000; height: 2000
                Rectangle { objectName: "card"; width: 100; height: 50; color: "#80ff0000" }
                Item { objectName: "holder"; x: 600; y: 200; width: 200; height: 200; scale: 0.5 }
                Flickable {
                    objectName: "view"
                    width: 400; height: 400; contentWidth: 400; contentHeight: list.height
                    Column {
                        id: list
                        Item { objectName: "first"; width: 400; height: 100 }
                        Item { objectName: "middle"; width: 400; height: 700 }
                        Item { objectName: "last"; width: 400; height: 200 }
                    }
                }
            })",
            {});
        root.reset(qobject_cast<QQuickItem*>(component.create()));
        card = item("card");
    }

    QQuickItem* item(const char* name) { return root->findChild<QQuickItem*>(name); }

    QQmlEngine engine;
    std::unique_ptr<QQuickItem> root;
    QPointer<QQuickItem> card;
    Component& somebody = game.add(std::make_unique<Component>());
};

static Routine waitFor(Component&, Tween tween, QStringList* log)
{
    const auto leaves = qScopeGuard([log] { log->append("left"); });
    co_await tween;
    log->append("went on");
}

static Routine askFor(Component&, Tween tween, QStringList* log)
{
    log->append(co_await ended(tween) ? "finished" : "stopped");
}

class TweenTest : public QObject {
    Q_OBJECT

private slots:
    void followsEveryCurve();
    void tweensValues();
    void keepsItsTimes_data();
    void keepsItsTimes();
    void runsOnEitherClock();
    void givesWaitersAnEnd();
    void survivesItsItemInAnAction();
    void tweensEachProperty();
    void scrolls();
};

void TweenTest::followsEveryCurve()
{
    const double at[] = { 0.15, 0.4, 0.65, 0.9 };
    const struct {
        Motion::EaseType type;
        double expected[4];
    } curves[] = {
        { Motion::Linear, { 0.15000, 0.40000, 0.65000, 0.90000 } },
        { Motion::SinIn, { 0.02763, 0.19098, 0.47750, 0.84357 } },
        { Motion::SinInOut, { 0.05450, 0.34549, 0.72700, 0.97553 } },
        { Motion::SinOut, { 0.23345, 0.58779, 0.85264, 0.98769 } },
        { Motion::QuadIn, { 0.02250, 0.16000, 0.42250, 0.81000 } },
        { Motion::QuadInOut, { 0.04500, 0.32000, 0.75500, 0.98000 } },
        { Motion::QuadOut, { 0.27750, 0.64000, 0.87750, 0.99000 } },
        { Motion::CubicIn, { 0.00337, 0.06400, 0.27463, 0.72900 } },
        { Motion::CubicInOut, { 0.01350, 0.25600, 0.82850, 0.99600 } },
        { Motion::CubicOut, { 0.38588, 0.78400, 0.95713, 0.99900 } },
        { Motion::QuartIn, { 0.00051, 0.02560, 0.17851, 0.65610 } },
        { Motion::QuartInOut, { 0.00405, 0.20480, 0.87995, 0.99920 } },
        { Motion::QuartOut, { 0.47799, 0.87040, 0.98499, 0.99990 } },
        { Motion::ExpoIn, { 0.00276, 0.01562, 0.08839, 0.50000 } },
        { Motion::ExpoInOut, { 0.00391, 0.12500, 0.93750, 0.99805 } },
        { Motion::ExpoOut, { 0.64645, 0.93750, 0.98895, 0.99805 } },
        { Motion::CircIn, { 0.01131, 0.08348, 0.24007, 0.56411 } },
        { Motion::CircInOut, { 0.02303, 0.20000, 0.85707, 0.98990 } },
        { Motion::CircOut, { 0.52678, 0.80000, 0.93675, 0.99499 } },
        { Motion::BackIn, { -0.02917, -0.09935, 0.02300, 0.59117 } },
        { Motion::BackInOut, { -0.06824, 0.08993, 1.01923, 1.03752 } },
        { Motion::BackOut, { 0.57028, 1.02903, 1.09261, 1.01431 } },
        { Motion::ElasticIn, { 0.00138, 0.01562, 0.04419, -0.25000 } },
        { Motion::ElasticInOut, { -0.00367, -0.11746, 1.03125, 0.99966 } },
        { Motion::ElasticOut, { 1.35355, 1.03125, 0.99448, 0.99805 } },
        { Motion::BounceIn, { 0.05484, 0.22750, 0.07359, 0.92438 } },
        { Motion::BounceInOut, { 0.03469, 0.34875, 0.84031, 0.97000 } },
        { Motion::BounceOut, { 0.17016, 0.91000, 0.83266, 0.98812 } },
    };
    QCOMPARE(std::size(curves), 28u);
    for (const auto& curve : curves) {
        QVERIFY(qAbs(Motion::ease(curve.type, 0)) < 1e-9 && qAbs(Motion::ease(curve.type, 1) - 1) < 1e-9);
        for (int i = 0; i < 4; ++i)
            if (const double value = Motion::ease(curve.type, at[i]); qAbs(value - curve.expected[i]) > 1e-5)
                QFAIL(qPrintable(QString("curve %1 gives %2 at %3").arg(curve.type).arg(value).arg(at[i])));
    }
}

void TweenTest::tweensValues()
{
    Scene scene;
    QList<double> values;
    const auto note = [&](double value) { values.append(value); };

    const Routine tween = Motion::tween(scene.somebody, 0.0, 10.0, note, 2, Motion::Linear, 1);
    scene.pass(1, 0.25);
    QCOMPARE(values, QList<double>({ 0 })); // at once, then nothing during the delay
    scene.game.clock().timeScale = 0;
    scene.pass(5, 0.25);
    QCOMPARE(values.size(), 1);
    scene.game.clock().timeScale = 1;
    scene.pass(1.75, 0.25);
    QCOMPARE(values, QList<double>({ 0, 1.25, 2.5, 3.75, 5, 6.25, 7.5, 8.75 }));
    QVERIFY(tween.running());
    scene.pass(1, 0.25);
    QCOMPARE(values.mid(8), QList<double>({ 10 }));
    QVERIFY(!tween.running());

    values.clear();
    Motion::tween(scene.somebody, 3.0, 4.0, note, 0);
    scene.pass(1, 0.25);
    QCOMPARE(values, QList<double>({ 3, 4 }));

    QVector3D place;
    Motion::tween(scene.somebody, QVector3D(0, 10, 20), QVector3D(4, 10, 0), [&](QVector3D to) { place = to; }, 1);
    scene.pass(0.5, 0.25);
    QCOMPARE(place, QVector3D(2, 10, 10));
}

void TweenTest::keepsItsTimes_data()
{
    using Values = QList<double>;
    QTest::addColumn<TweenLoop>("style");
    QTest::addColumn<int>("count");
    QTest::addColumn<double>("delay");
    QTest::addColumn<double>("duration");
    QTest::addColumn<Values>("scales"); // a quarter of a second apart; from the last one on it's over

    const auto normal = TweenLoop::normal, pingpong = TweenLoop::pingpong;
    QTest::newRow("once") << normal << 1 << 0.0 << 1.0 << Values { 2, 2.25, 2.5, 2.75, 3 };
    QTest::newRow("delayed") << normal << 1 << 0.5 << 0.5 << Values { 1, 1, 2, 2.5, 3 };
    QTest::newRow("delayed by part of a frame") << normal << 1 << 0.375 << 0.5 << Values { 1, 1, 2.25, 2.75, 3 };
    QTest::newRow("at once") << normal << 1 << 0.0 << 0.0 << Values { 3 };
    QTest::newRow("at once after a delay") << normal << 1 << 0.6 << 0.0 << Values { 1, 1, 1, 3 };
    QTest::newRow("twice") << normal << 2 << 0.0 << 0.625 << Values { 2, 2.4, 2.8, 2.2, 2.6, 3 };
    QTest::newRow("there and back") << pingpong << 1 << 0.0 << 0.5 << Values { 2, 2.5, 3, 2.5, 2 };
    QTest::newRow("there and back twice") << pingpong << 2 << 0.0 << 0.5 << Values { 2, 2.5, 3, 2.5, 2, 2.5, 3, 2.5, 2 };
    QTest::newRow("passes shorter than a frame") << normal << 3 << 0.0 << 0.2 << Values { 2, 2.25, 2.5, 3 };
    QTest::newRow("mirrored") << TweenLoop::mirror << 1 << 0.0 << 0.5 << Values { 2, 2.5, 3, 2.5, 2 };
}

void TweenTest::keepsItsTimes()
{
    QFETCH(TweenLoop, style);
    QFETCH(int, count);
    QFETCH(double, delay);
    QFETCH(double, duration);
    QFETCH(QList<double>, scales);

    Scene scene;
    int finished = 0;
    Tween tween = Tween::scale(scene.card, duration, 2, 3);
    tween.delay(delay).loopStyle(style).loopCount(count).onFinish([&] { ++finished; });
    for (int i = 0; i < scales.size(); ++i) {
        QVERIFY(tween.running());
        scene.pass(0.25, 0.25);
        QVERIFY2(
            qAbs(scene.card->scale() - scales[i]) < 1e-9, qPrintable(QString("%1 at %2").arg(scene.card->scale()).arg(i)));
    }
    QVERIFY(!tween.running());
    QCOMPARE(finished, 1);
    QCOMPARE(scene.card->scale(), scales.last());
}

void TweenTest::runsOnEitherClock()
{
    Scene scene;
    scene.game.clock().timeScale = 0;
    Tween::scale(scene.card, 4, 1, 5);
    Tween::alpha(scene.card, 4, 0, 1).ignoreTimeScale(false);
    scene.pass(0.5, 0.25);
    QCOMPARE(scene.card->scale(), 1.25);
    QCOMPARE(scene.card->opacity(), 0.0);

    scene.game.clock().sleep(3); // a stall counts as one second
    scene.game.clock().timeScale = 1;
    scene.pass(0.5, 0.5);
    QCOMPARE(scene.card->scale(), 2.25);
    QCOMPARE(scene.card->opacity(), 0.125);
}

void TweenTest::givesWaitersAnEnd()
{
    for (const bool dies : { false, true }) {
        Scene scene;
        QStringList log;
        const Tween tween = Tween::alpha(scene.card, 1, 0).onFinish([&] { log.append("onFinish"); });
        waitFor(scene.somebody, tween, &log);
        askFor(scene.somebody, tween, &log);
        scene.pass(0.5);
        QVERIFY(log.isEmpty());
        if (dies) delete scene.card;
        scene.pass(1);
        QCOMPARE(
            log, dies ? QStringList({ "left", "stopped" }) : QStringList({ "onFinish", "went on", "left", "finished" }));
    }
}

void TweenTest::survivesItsItemInAnAction()
{
    Scene scene;
    bool finished = false;
    Tween::alpha(scene.card, 1, 0).onUpdate([&](double) { delete scene.card; }).onFinish([&] { finished = true; });
    scene.pass(2);
    QVERIFY(!finished);
}

void TweenTest::tweensEachProperty()
{
    Scene scene;
    QQuickItem* card = scene.card;
    QQuickItem* holder = scene.item("holder"); // its middle is at (700, 300)
    const auto finish = [&] { scene.pass(1, 0.25); };

    Tween::position(card, 0.5, { 100, 300 });
    finish();
    QCOMPARE(card->position(), QPointF(550, 675)); // up and to the right of the parent's middle, by the card's middle

    Tween::parent(card, 0.5, holder);
    finish();
    QCOMPARE(card->parentItem(), holder);
    QCOMPARE(Canvas::worldPosition(*card), QPointF(100, 300));

    Tween::worldPosition(card, 0.5, Canvas::worldPosition(*holder));
    finish();
    QCOMPARE(card->position(), QPointF(50, 75));

    card->setRotation(90);
    Tween::rotation(card, 1, 180); // counter-clockwise, from 270
    scene.pass(0.75, 0.25);
    QCOMPARE(Canvas::rotation(*card), 225);

    Tween::size(card, 0.5, { 10, 20 });
    Tween::color(card, 0.5, QColor("blue")).method(TweenMethod::easeOutBack); // which goes beyond blue
    Tween::color(holder, 0.5, QColor("blue"));
    finish();
    QCOMPARE(card->size(), QSizeF(10, 20));
    QCOMPARE(card->property("color").value<QColor>().name(QColor::HexArgb), "#800000ff");

    Tween::enable(card, 0, false);
    finish();
    QVERIFY(!card->isVisible());
    Tween::enable(card, 0, true).delay(1);
    finish();
    QVERIFY(!card->isVisible());
    finish();
    QVERIFY(card->isVisible());
}

void TweenTest::scrolls()
{
    Scene scene;
    QQuickItem& view = *scene.item("view");
    const auto top = [&] { return view.property("contentY").toReal(); };

    scrollTo(view, *scene.item("middle"));
    QCOMPARE(top(), 250);
    scrollTo(view, *scene.item("last"));
    QCOMPARE(top(), 600); // no further than the content goes
    QCOMPARE(view.property("contentX").toReal(), 0);

    scene.item("first")->setHeight(300); // and the column places the others anew
    scrollToOverTime(scene.somebody, view, *scene.item("middle"), 1);
    scene.pass(0.5, 0.25);
    QCOMPARE(top(), 525);
    scene.pass(0.5, 0.25);
    QCOMPARE(top(), 450);
}

QTEST_MAIN(TweenTest)
#include "tween_test.moc"
