/*
 * Checks a score sheet of two decks whose cards are numbered through both, 0 to 2 and 3 to 5, and
 * are played from the last card of each deck back to the first. The tests share one constant board
 * and build their own sheets on it, so none depends on another. They cover totals, a deck stopped
 * by a zero, multipliers, and boards that can't be played.
 */
#include "rules/deck_sheet.h"

#include <QTest>

static const DeckGridGameBoard twoDecks { 2, 50, { { 13, 12, 6 }, { 9, 13, 1 } }, { 0, 10, 20 }, {} };

static RuleModifiers modifiersOf(const QString& list)
{
    return ruleModifierStringToList('[' + list + ']').value();
}

class DeckSheetTest : public QObject {
    Q_OBJECT

private slots:
    void onlyACompleteDeckEarnsItsBonus()
    {
        // Two full decks make 75 points and two bonuses of 50, so 175. A zero costs its deck the
        // bonus: 65 + 50 = 115. In the last case only 1, 2 and 3 fit the first deck, which gives 6
        // + 50, and the other numbers are dropped.
        const std::pair<DeckCells, int> cases[] {
            { { { 10, 20, 30 }, { 5, 5, 5 } }, 175 }, { { { 0, 20, 30 }, { 5, 5, 5 } }, 115 },
            { { { -1, 20, 30 }, { -1, -1, -1 } }, 50 }, { { { 1, 2, 3, 4 }, {}, { 9 } }, 56 }, // of another shape
        };
        for (const auto& [cells, total] : cases)
            QCOMPARE(DeckSheet(twoDecks, cells, {}).total(), total);
    }

    void aZeroStopsAllUntilItIsRevived()
    {
        DeckSheet sheet(twoDecks, {}, {});
        const auto open = [&] {
            QList<int> cards;
            for (int card = -1; card <= 6; ++card)
                if (sheet.canPlay(card)) cards << card;
            return cards;
        };
        QCOMPARE(open(), QList<int>({ 2, 5 }));
        sheet.play(2, 12, false);
        sheet.play(1, 0, false);
        QCOMPARE(open(), QList<int>());
        QCOMPARE(sheet.failedDeck(), 0);
        sheet.revive();
        QCOMPARE(open(), QList<int>({ 1, 5 }));
        QCOMPARE(twoDecks.reviveCost(2), 20);
        QCOMPARE(twoDecks.reviveCost(3), std::nullopt);
    }

    void combosStayOnTheirDeckAndFiveOfAKindEarnsMore()
    {
        const QString combos = R"({"type":"combo","position":[0],"score":[2,3]},{"type":"combo","position":[1],"score":[4],
            "disabled":true})";
        DeckSheet sheet(twoDecks, {}, modifiersOf(combos));
        const auto earned = [&](int card, int face) {
            const RuleScore score = sheet.score(card, std::vector(5, face));
            return QList<int> { score.shown, score.sent, score.stored };
        };
        // Card 2 is of category 6. 30 points doubled are shown, 30 + 50 are sent without the
        // multiplier, and 60 + 50 are stored.
        QCOMPARE(earned(2, 6), QList<int>({ 60, 80, 110 }));
        QCOMPARE(earned(2, 5), QList<int>({ 0, 0, 0 })); // no points, no extra
        // The stored number still has the disabled multiplier in it: 5 * 4 + 50 = 70.
        QCOMPARE(earned(5, 1), QList<int>({ 5, 55, 70 })); // a disabled one isn't previewed
        sheet.play(2, 110, true);
        QCOMPARE(earned(1, 6), QList<int>({ 150, 50, 150 }));
        sheet.play(1, 150, false);

        // A sheet rebuilt from cells and played combos must split each number again: 110 into 60
        // and the extra 50, 58 into 8 and 50, while 150 is 50 tripled.
        const DeckSheet told(twoDecks, { sheet.cells()[0], { -1, 50, 58 } }, {}, sheet.playedCombos());
        QCOMPARE(QList<int>({ told.shownScore(2), told.shownScore(1), told.shownScore(4), told.shownScore(5) }),
            QList<int>({ 60, 150, 50, 8 }));
    }

    void brokenBoardsAreNotPlayed()
    {
        QVERIFY(twoDecks.isPlayable());
        for (const DeckCells& decks :
            { DeckCells {}, DeckCells { {} }, DeckCells { { 1, 2 }, { 3 } }, DeckCells { { 14 } } })
            QVERIFY(!(DeckGridGameBoard { 2, 0, decks, {}, {} }).isPlayable());
    }
};

QTEST_GUILESS_MAIN(DeckSheetTest)
#include "deck_sheet_test.moc"
