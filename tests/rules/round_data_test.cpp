/*
 * Checks that a turn takes its dice from tokens set before each roll, goes through extra roll and
 * reset in that order, and treats an unreadable roll as no roll.
 */
#include "rules/round_data.h"

#include <QTest>

class RoundDataTest : public QObject {
    Q_OBJECT

private slots:
    void aTurnIsRolledFromItsTokensAndKeptWithoutThem()
    {
        RoundData turn;
        // The lowest bit holds the first die: 12345 becomes 12666 with 0b00011, then 12616 with
        // 0b10111.
        for (const auto& [token, held] : { std::pair("12345", 0), { "66666", 0b00011 }, { "11111", 0b10111 } }) {
            turn.nextRoll = token;
            turn.onRoll(held);
        }
        QCOMPARE(turn.lastRoll, "12616");
        QVERIFY(turn.round().canExtraRoll() && turn.round().isExtraRollFree());

        turn.nextRoll = "22222";
        turn.onRoll(0);
        // This token must be gone after the round trip, while the extra roll already made is kept.
        turn.nextRoll = "33333";
        turn = read<RoundData>(turn.wrapToServerObject()).value();
        QVERIFY(!turn.nextRoll && turn.round().canReset());

        turn.onResetRound();
        QVERIFY(turn.round().canRoll() && turn.round().mustPlayOnly() && !turn.round().hasDice());
        turn.onRoundPlayed();
        QVERIFY(!turn.round().mustPlayOnly() && !turn.round().isExtraRollFree());
    }

    void aBrokenRollIsATurnThatHasNotBegun()
    {
        for (const char* roll : { "", "1234", "12347", "123456", "00000" })
            QCOMPARE((RoundData { roll, 3 }).round().rollCount, 0);
    }
};

QTEST_GUILESS_MAIN(RoundDataTest)
#include "round_data_test.moc"
