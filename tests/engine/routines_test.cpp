#include "engine/countdown_timer.h"
#include "support/stage.h"

#include <QtTest>

/** Routines: when they go on, that they end with whom they belong to, and that nobody waits for ever. */
class RoutinesTest : public QObject {
    Q_OBJECT

private slots:
    void waits();
    void waitersAreTold();
    void endsWithItsOwner();
    void stopsItself();
    void pausesAndClocks();
    void waitsEndOnTimeHoweverSlowAStepIs();
    void keepsItsParameters();
    void aCountdownEndsOnce();
};

/** What a routine holds while it runs. */
struct Held {
    explicit Held(int& count)
        : count(count)
    {
        ++count;
    }
    ~Held() { --count; }
    int& count;
};

struct Actor : Component {
    Routine act(QString log)
    {
        Held held(running);
        co_await seconds(1);
        said += log;
        co_await until([&] { return open; });
        said += log;
    }
    Routine follow()
    {
        Held held(running);
        co_await act("a");
        said += "b";
    }
    Routine outlive(Routine other) { said += co_await ended(other) ? "done" : "stopped"; }
    Routine take(Outcome<QString> outcome)
    {
        Held held(running);
        said += co_await outcome;
    }
    QString said;
    bool open = false;
    static inline int running = 0;
};

void RoutinesTest::waits()
{
    Stage stage;
    Actor& actor = stage.game.add(std::make_unique<Actor>());
    actor.follow();
    stage.pass(0.95);
    QCOMPARE(actor.said, "");
    stage.pass(0.1);
    QCOMPARE(actor.said, "a");
    actor.open = true;
    stage.pass(0.05);
    QCOMPARE(actor.said, "aab");
    QCOMPARE(Actor::running, 0);
}

void RoutinesTest::waitersAreTold()
{
    Stage stage;
    Actor& actor = stage.game.add(std::make_unique<Actor>());
    Routine act = actor.act("a");
    actor.outlive(act);
    act.stop();
    stage.pass(0.1);
    QCOMPARE(actor.said, "stopped");

    auto promise = std::make_unique<Promise<QString>>();
    actor.take(promise->outcome());
    promise->complete("!");
    stage.pass(0.1);
    QCOMPARE(actor.said, "stopped!");

    promise = std::make_unique<Promise<QString>>();
    Routine taking = actor.take(promise->outcome());
    promise.reset(); // nobody will ever bring it
    QVERIFY(!taking.running());
    QCOMPARE(Actor::running, 0);
}

void RoutinesTest::endsWithItsOwner()
{
    Stage stage;
    Actor* actor = &stage.game.add(std::make_unique<Actor>());
    actor->follow();
    stage.pass(0.1);
    QCOMPARE(Actor::running, 2);
    delete actor;
    QCOMPARE(Actor::running, 0);
    stage.pass(2);
}

void RoutinesTest::stopsItself()
{
    struct Loop : Component {
        Routine run()
        {
            for (;;) {
                if (++turns == 3) self.stop(); // it ends at its next wait
                co_await nextFrame();
            }
        }
        Routine self;
        int turns = 0;
    };
    Stage stage;
    Loop& loop = stage.game.add(std::make_unique<Loop>());
    loop.self = loop.run();
    stage.pass(1);
    QCOMPARE(loop.turns, 3);
}

void RoutinesTest::pausesAndClocks()
{
    struct Sleeper : Component {
        Routine game() { co_await seconds(10), gameDone = true; }
        Routine real() { co_await realSeconds(10), realDone = true; }
        bool gameDone = false, realDone = false;
    };
    Stage stage;
    Clock& clock = stage.game.clock();
    Sleeper& sleeper = stage.game.add(std::make_unique<Sleeper>());
    sleeper.game();
    sleeper.real();
    clock.pause();
    clock.sleep(30); // the device sleeps
    clock.resume();
    stage.pass(0.1);
    QVERIFY(sleeper.realDone && !sleeper.gameDone);
    clock.timeScale = 10;
    stage.pass(1);
    QVERIFY(sleeper.gameDone);
}

void RoutinesTest::waitsEndOnTimeHoweverSlowAStepIs()
{
    struct Busy : Component {
        void update(double) override { QThread::msleep(200); }
        Routine wait() { co_await seconds(1), done = true; }
        bool done = false;
    };
    const QTemporaryDir folder;
    Game game({ folder.path() });
    Busy& busy = game.add(std::make_unique<Busy>());
    game.frames().play(false);
    busy.wait();
    QVERIFY(QTest::qWaitFor([&] { return busy.done; }, 5000));
}

void RoutinesTest::keepsItsParameters()
{
    struct Finder : Component {
        Routine look(QString name)
        {
            co_await until([&] { return names.contains(name); });
            co_await nextFrame();
            found += name;
        }
        Routine both(QString first)
        {
            co_await look(first);
            co_await look(first + "2");
        }
        QStringList names, found;
    };
    Stage stage;
    Finder& finder = stage.game.add(std::make_unique<Finder>());
    finder.both("chest");
    stage.pass(0.1);
    finder.names = { "chest", "chest2" };
    stage.pass(0.2);
    QCOMPARE(finder.found, finder.names);
}

void RoutinesTest::aCountdownEndsOnce()
{
    Stage stage;
    auto& timer = stage.game.the<CountdownTimer>();
    int ends = 0;
    connect(&timer, &CountdownTimer::timerEnd, [&] { ++ends; });
    timer.startCountDown(1);
    timer.startCountDown(60);
    stage.game.clock().sleep(50);
    stage.pass(9);
    QCOMPARE(qRound(timer.remainedTime()), 1);
    QCOMPARE(ends, 0);
    stage.pass(2);
    QCOMPARE(ends, 1);

    timer.startCountDown(1);
    timer.stop();
    QCOMPARE(timer.remainedTime(), 0);
    stage.pass(2);
    timer.startCountDown(0);
    QCOMPARE(ends, 2);
}

QTEST_GUILESS_MAIN(RoutinesTest)
#include "routines_test.moc"
