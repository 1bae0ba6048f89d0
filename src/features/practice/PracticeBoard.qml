import QtQuick
import Brisundal.Kit
import Brisundal.Match

/** The few categories of a practice level, as the board of a match; above them the guide speaks. */
Item {
    id: board

    required property var match
    readonly property int columns: match.board.rules.length > 3 ? 2 : 1
    readonly property int rows: Math.ceil(match.board.rules.length / columns)
    readonly property int rowWidth: columns === 1 ? 850 : 510
    readonly property real rowHeight: Math.min(190, (height - speech) / rows)
    readonly property real speech: 430

    function cell(ruleIndex: int, ofOpponent: bool): Item {
        const row = cells.itemAt(ruleIndex)
        return ofOpponent ? row.opponentCell : row.cell
    }
    function pulseOpenCells() {
        for (let i = 0; i < cells.count; ++i) cells.itemAt(i).cell.pulse(400 + 100 * i, 1.1)
    }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Plate {
        ground: Theme.paper
        radius: 36
        width: board.columns * board.rowWidth + 30
        height: board.rows * board.rowHeight + 30 + depth
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }

        Repeater {
            id: cells
            model: board.match.board.rules
            RuleRow {
                required property int index
                required property var modelData
                rule: modelData
                live: board.match.state !== Match.Preparing
                named: true
                opponentWidth: board.columns === 1 ? 310 : 176
                x: 15 + Math.floor(index / board.rows) * board.rowWidth
                y: 15 + index % board.rows * board.rowHeight
                width: board.rowWidth
                height: board.rowHeight
            }
        }
    }
}
