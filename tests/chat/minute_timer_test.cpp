#include "chat/minute_timer.h"
#include "support/stage.h"

#include <QTest>

class MinuteTimerTest : public QObject {
    Q_OBJECT

private slots:
    void ticksWhenTheClockTurnsOver()
    {
        Stage stage;
        Clock& clock = stage.game.clock();
        clock.sleep(90 - clock.device().toMSecsSinceEpoch() % 60'000 / 1000.0); // half past a minute
        int ticks = 0;
        connect(&stage.game.the<MinuteTimer>(), &MinuteTimer::minuteChange, this, [&ticks] { ++ticks; });

        stage.pass(29);
        QCOMPARE(ticks, 0);
        stage.pass(2);
        QCOMPARE(ticks, 1);
        clock.sleep(600);
        stage.pass(1);
        QCOMPARE(ticks, 2); // one for all that were slept through
    }
};

QTEST_MAIN(MinuteTimerTest)
#include "minute_timer_test.moc"
