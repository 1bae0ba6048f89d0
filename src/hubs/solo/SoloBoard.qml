import QtQuick
import Brisundal.Match

/** The board of a solo match: the sheet with its modifiers, under its bar. */
Item {
    id: board

    required property var match
    property alias modifiers: sheet.modifiers
    property alias target: bar.target

    signal explain(var rule, Item row)
    signal explainBonus(Item row)

    function cell(ruleIndex: int, ofOpponent: bool): Item { return sheet.cell(ruleIndex, ofOpponent) }
    function pulseOpenCells() { sheet.pulseOpenCells() }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    SoloBar { id: bar; match: board.match }
    ModifiedBoard {
        id: sheet
        match: board.match
        anchors { fill: parent; topMargin: bar.height }
        onExplain: (rule, row) => board.explain(rule, row)
        onExplainBonus: (row) => board.explainBonus(row)
    }
}
