/*
 * Checks the plain rules of the game: what dice earn in each category, what a sheet adds up to,
 * which steps a turn allows, and whether the examples shown to players are right. Dice are written
 * as strings of digits and turned into numbers by a helper. Sheet tests share one board with all
 * thirteen categories in order, so that a category's number gives its cell.
 */
#include "rules/round.h"
#include "rules/rule_hint.h"
#include "rules/score_sheet.h"
#include "support/message.h"

#include <QRandomGenerator>
#include <QTest>
#include <set>

/** 33516 as five dice. */
static std::vector<int> roll(const QString& faces)
{
    std::vector<int> dice;
    for (QChar face : faces)
        dice.push_back(face.digitValue());
    return dice;
}

/** All thirteen categories; the first six are the upper section, which earns 35 points with 63. */
static GameBoard board()
{
    return *read<GameBoard>(message("{'rules': '[1,2,3,4,5,6,7,8,9,10,11,12,13]', 'left_section_count': 6,"
                                    " 'bonus_active': 1, 'bonus_threshold': 63, 'bonus_score': 35}"));
}

// Categories are numbered from 1 and cells from 0. This holds only because the board lists the
// categories in their own order.
static int indexOf(Rules rule)
{
    return int(rule) - 1;
}

class RulesTest : public QObject {
    Q_OBJECT

private slots:
    void everyCategory_data()
    {
        // The name of each row is also its dice, which the test reads back with currentDataTag(),
        // so a row can't be renamed freely. Three and four of a kind count all five dice: 33233
        // earns 14, not 12. Five equal dice are no full house, and a repeated die doesn't spoil a
        // small straight, as in 34536.
        QTest::addColumn<QList<int>>("scores");
        // by category:             1  2  3   4   5   6    3x  4x  fh  ss  ls  5x
        // any
        QTest::newRow("66666") << QList { 0, 0, 0, 0, 0, 30, /**/ 30, 30, 0, 0, 0, 50, 30 };
        QTest::newRow("11111") << QList { 5, 0, 0, 0, 0, 0, /**/ 5, 5, 0, 0, 0, 50, 5 };
        QTest::newRow("33233") << QList { 0, 2, 12, 0, 0, 0, /**/ 14, 14, 0, 0, 0, 0, 14 };
        QTest::newRow("23323") << QList { 0, 4, 9, 0, 0, 0, /**/ 13, 0, 25, 0, 0, 0, 13 };
        QTest::newRow("22334") << QList { 0, 4, 6, 4, 0, 0, /**/ 0, 0, 0, 0, 0, 0, 14 };
        QTest::newRow("55562") << QList { 0, 2, 0, 0, 15, 6, /**/ 23, 0, 0, 0, 0, 0, 23 };
        QTest::newRow("43216") << QList { 1, 2, 3, 4, 0, 6, /**/ 0, 0, 0, 30, 0, 0, 16 };
        QTest::newRow("11234") << QList { 2, 2, 3, 4, 0, 0, /**/ 0, 0, 0, 30, 0, 0, 11 };
        QTest::newRow("34536") << QList { 0, 0, 6, 4, 5, 6, /**/ 0, 0, 0, 30, 0, 0, 21 };
        QTest::newRow("12356") << QList { 1, 2, 3, 0, 5, 6, /**/ 0, 0, 0, 0, 0, 0, 17 };
        QTest::newRow("51234") << QList { 1, 2, 3, 4, 5, 0, /**/ 0, 0, 0, 30, 40, 0, 15 };
        QTest::newRow("65432") << QList { 0, 2, 3, 4, 5, 6, /**/ 0, 0, 0, 30, 40, 0, 20 };
    }
    void everyCategory()
    {
        QFETCH(QList<int>, scores);
        QList<int> actual;
        for (int rule = 1; rule <= 13; ++rule)
            actual << getRuleScore(Rules(rule), roll(QTest::currentDataTag()));
        QCOMPARE(actual, scores);
        // A number beyond the last category earns nothing.
        QCOMPARE(getRuleScore(Rules(14), roll(QTest::currentDataTag())), 0);
    }

    void furtherFivesOfAKindEarnMore()
    {
        ScoreSheet sheet(board());
        // A failed QCOMPARE leaves only the lambda, so the checks after it still run. Without
        // multipliers the sent and stored numbers are equal, and they differ from the shown one
        // exactly when the extra 50 is gained.
        const auto check = [&](Rules rule, const char* dice, int shown, int stored) {
            const RuleScore score = sheet.score(indexOf(rule), roll(dice));
            QCOMPARE(score.shown, shown);
            QCOMPARE(score.sent, stored);
            QCOMPARE(score.stored, stored);
            QCOMPARE(score.gainedExtraQuorvo, shown != stored);
        };
        check(Rules::Sixes, "66666", 30, 30);
        // A five of a kind crossed out with 0 opens no extra points; only the 50 played over it
        // below does.
        sheet.play(indexOf(Rules::Quorvo), 0);
        check(Rules::Sixes, "66666", 30, 30);
        sheet.play(indexOf(Rules::Quorvo), 50);
        check(Rules::Sixes, "66666", 30, 80);
        check(Rules::Sixes, "66661", 24, 24);
        // The extra comes even where the dice earn nothing in the category, so 0 is shown and 50
        // stored.
        check(Rules::FullHouse, "11111", 0, 50);
        check(Rules::Quorvo, "11111", 50, 50);
    }

    void whatIsStoredTellsTheRest()
    {
        // The sheet gets only the stored numbers and must work out the rest. Three of a kind can't
        // earn more than 30, so 73 means 23 and an extra 50. The first five cells make 59, short
        // of the 63 for the bonus, and all cells together make 277.
        ScoreSheet sheet(board(), { 3, 8, 12, 16, 20, -1, 73, -1, 25, 30, 40, 50, -1 });
        QVERIFY(sheet.hasExtraQuorvo(indexOf(Rules::ThreeOfAKind)));
        QCOMPARE(sheet.shownScore(indexOf(Rules::ThreeOfAKind)), 23);
        QVERIFY(!sheet.hasExtraQuorvo(indexOf(Rules::Quorvo)));
        QCOMPARE(sheet.leftSectionScore(), 59);
        QVERIFY(!sheet.gainedBonus());
        QCOMPARE(sheet.total(), 277);

        // Cells not given count as unplayed, and exactly 63 is enough for the bonus.
        const ScoreSheet enough(board(), { 3, 8, 12, 16, 20, 4 });
        QCOMPARE(enough.leftSectionScore(), 63);
        QCOMPARE(enough.total(), 63 + 35);
        sheet.play(indexOf(Rules::Sixes),
            50); // no six, but a further five of a kind: not for the bonus
        QVERIFY(!sheet.gainedBonus());
        QCOMPARE(sheet.total(), 327);

        ScoreSheet doubled(board());
        // 50 here could also be read as 0 points and an extra 50. The last argument says that no
        // extra was gained, so the whole 50 is shown as a doubled 25.
        doubled.play(indexOf(Rules::FullHouse), 2 * 25, false);
        QVERIFY(!doubled.hasExtraQuorvo(indexOf(Rules::FullHouse)));
        QCOMPARE(doubled.shownScore(indexOf(Rules::FullHouse)), 50);

        QVERIFY(!sheet.canPlay(-1) && !sheet.canPlay(13) && !sheet.canPlay(indexOf(Rules::Quorvo)));
        QVERIFY(sheet.canPlay(indexOf(Rules::Chance)));
        GameBoard plain = board();
        plain.bonusActive = false;
        QCOMPARE(ScoreSheet(plain, enough.stored()).total(), 63);
    }

    void aTurnRunsOut()
    {
        // A fixed seed makes every run of the test throw the same dice.
        QRandomGenerator random(1);
        const auto may = [](const Round& round) {
            return QString(round.canRoll() ? "roll " : "") + (round.canExtraRoll() ? "extra " : "")
                + (round.canReset() ? "reset " : "") + (round.canBePlayed() ? "play" : "");
        };
        Round round;
        // With no dice on the table there is nothing to hold.
        QVERIFY(round.canHold(0) && !round.canHold(1));
        QCOMPARE(may(round), "roll ");
        QCOMPARE(round.diceString(), "00000");
        round.roll(0, random);
        QCOMPARE(may(round), "roll play");
        // Bits 0 to 4 stand for the five dice. Holding all of them would leave nothing to roll,
        // and 32 is a sixth bit.
        QVERIFY(round.canHold(0b10110) && !round.canHold(0b11111) && !round.canHold(-1) && !round.canHold(32));

        const std::vector<int> before = round.dice;
        std::set<int> rolled;
        // Each pass rolls a copy, so the turn itself uses up no roll. The mask holds dice 1, 2 and
        // 4; the two free ones give 200 throws, enough to meet all six faces, and the set would
        // also show a face out of range.
        for (int i = 0; i < 100; ++i) {
            Round again = round;
            again.roll(0b10110, random);
            for (size_t held : { 1, 2, 4 })
                QCOMPARE(again.dice[held], before[held]);
            rolled.insert({ again.dice[0], again.dice[3] });
        }
        QCOMPARE(rolled, std::set<int>({ 1, 2, 3, 4, 5, 6 }));

        round.roll(0, random);
        round.roll(0, random);
        QCOMPARE(may(round), "extra play");
        QVERIFY(round.isExtraRollFree());
        round.extraRoll(0, random);
        QVERIFY(!round.isExtraRollFree());
        QCOMPARE(may(round), "reset play");
        // A reset gives three new rolls and takes the dice away, so nothing can be played until
        // the next roll. Neither the extra roll nor the reset comes back with it.
        round.reset();
        QCOMPARE(may(round), "roll ");
        for (int i = 0; i < 3; ++i)
            round.roll(0, random);
        QCOMPARE(may(round), "play");

        // The next turn starts with fresh rolls, but the free extra roll stays used up.
        const Round next = round.next();
        QCOMPARE(may(next), "roll ");
        QCOMPARE(next.roundIndex, 1);
        QVERIFY(!next.isExtraRollFree());

        // Five zeros stand for dice not yet rolled; they must be readable and not be taken for
        // faces.
        const auto unrolled = read<Round>(message("{'dice': [0, 0, 0, 0, 0], 'rollCount': 0, 'extraRollCount': 0,"
                                                  " 'resetRoundCount': 0, 'freeExtraRollCount': 0, 'roundIndex': 3}"));
        QVERIFY(unrolled && !unrolled->hasDice());
    }

    void examplesEarnPoints()
    {
        for (int rule = 1; rule <= 13; ++rule) {
            const RuleHint hint = ruleHint(Rules(rule));
            // Dice marked as not counting are swapped for another face, a 6 for a 1 and the rest
            // for a 6. The example must still earn points, so the marked dice have to be enough by
            // themselves.
            std::vector<int> counting = hint.dice;
            for (size_t i = 0; i < hint.dice.size(); ++i)
                if (!hint.counts[i]) counting[i] = hint.dice[i] == 6 ? 1 : 6; // any other face
            QVERIFY(getRuleScore(Rules(rule), hint.dice) > 0);
            QVERIFY2(getRuleScore(Rules(rule), counting) > 0, qPrintable(QString::number(rule)));
        }
    }
};

QTEST_GUILESS_MAIN(RulesTest)
#include "rules_test.moc"
