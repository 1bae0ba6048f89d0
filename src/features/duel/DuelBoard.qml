import QtQuick
import Brisundal.Kit
import Brisundal.Match

/** The sheet of a duel. It leaves room for the clock, which moves all the time and so stands in the `DuelOverlay`. */
Item {
    id: board

    required property var match
    property alias modifiers: sheet.modifiers
    readonly property real leastHeight: sheet.anchors.topMargin + sheet.rowCount * Theme.touch ///< on a short phone the dice yield

    signal explain(var rule, Item row)
    signal explainBonus(Item row)

    function cell(ruleIndex: int, ofOpponent: bool): Item { return sheet.cell(ruleIndex, ofOpponent) }
    function pulseOpenCells() { sheet.pulseOpenCells() }

    ModifiedBoard {
        id: sheet
        match: board.match
        anchors { fill: parent; topMargin: 134 }
        onExplain: (rule, row) => board.explain(rule, row)
        onExplainBonus: (row) => board.explainBonus(row)
    }
}
