/*
 * Checks how modifiers change a sheet of thirteen cells, numbered from 0, with the first six as
 * the left section. Each test builds its sheet from a modifier list in JSON and then plays cells,
 * because it is a play that moves combos and breaks ice. The points played are mostly 0, since
 * only the cell matters there.
 */
#include "rules/modified_sheet.h"

#include <QTest>

static ModifiedSheet sheetWith(const QString& modifiers, const std::vector<int>& stored = {})
{
    GameBoard board;
    board.rules = { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13 };
    board.leftSectionCount = 6;
    return { board, stored, ruleModifierStringToList('[' + modifiers + ']').value() };
}

static QString combo(const QString& position, const QString& score)
{
    return QString(R"({"type":"combo","position":[%1],"score":[%2]})").arg(position, score);
}

class ModifiersTest : public QObject {
    Q_OBJECT

private slots:
    void combosTravelAndStep()
    {
        // The way lists cell and multiplier after each of four plays. A combo walks from its first
        // position to its second and starts over, so 3,5 gives 4, 5, 3, 4, while the multiplier
        // turns round at its ends: 2, 3, 4, 3, 2. Cells held by another combo are skipped, and
        // with none left it stays put.
        const std::pair<QString, QString> cases[] {
            { combo("3,5", "2"), "4x2 5x2 3x2 4x2 " }, { combo("5,3", "2"), "4x2 3x2 5x2 4x2 " },
            { combo("0", "2,4"), "0x3 0x4 0x3 0x2 " }, { combo("0,1", "3,2"), "1x2 0x3 1x2 0x3 " },
            { combo("3,5", "2") + ',' + combo("4", "3"), "5x2 3x2 5x2 3x2 " },
            { combo("3,4", "2") + ',' + combo("4", "3"), "3x2 3x2 3x2 3x2 " },
            { combo("7,9", "2,3"), "8x3 9x2 9x2 9x2 " }, // it is caught by the third play
        };
        for (const auto& [modifiers, expected] : cases) {
            ModifiedSheet sheet = sheetWith(modifiers);
            QString way;
            for (int cell : { 12, 11, 9, 10 }) {
                sheet.play(cell, 0, false);
                way += QString("%1x%2 ").arg(sheet.modifiers()[0].cell()).arg(sheet.modifiers()[0].multiplier());
            }
            QCOMPARE(way, expected);
        }
    }

    void iceBreaksOnlyBesideItInItsSection()
    {
        ModifiedSheet sheet = sheetWith(R"({"type":"1","position":[5]})"); // a freeze, by its number
        // Cell 6 is next to cell 5 but begins the other section, so the ice holds; cell 4 is in
        // the same section.
        sheet.play(6, 0, false);
        QVERIFY(!sheet.canPlay(5));
        sheet.play(4, 0, false);
        QVERIFY(sheet.canPlay(5));
    }

    void twoCombosMultiplyAndAreReadBack()
    {
        ModifiedSheet sheet = sheetWith(combo("10", "2") + R"(,{"type":"combo_bubble","position":[0],"score":[3,4]})");
        sheet.play(0, 0, false);
        sheet.scatterBubble({ 10 });
        // Cell 10 is the large straight: 40 points, times 2 for the combo and 3 for the bubble,
        // make 240.
        const RuleScore score = sheet.score(10, { 1, 2, 3, 4, 5 });
        QCOMPARE(score.sent, 40);
        QCOMPARE(score.stored, 240);
        sheet.play(10, score.stored, false);
        const auto modifiers = ruleModifierStringToList(ruleModifiersToString(sheet.modifiers())).value();
        // 240 is far above 40, but the multipliers read back explain it, so it must not be taken
        // for an extra five of a kind.
        QVERIFY(!ModifiedSheet(sheet.board(), sheet.stored(), modifiers).hasExtraQuorvo(10));
    }
};

QTEST_MAIN(ModifiersTest)
#include "modifiers_test.moc"
