import QtQuick
import Brisundal.Deckgrid
import Brisundal.Solo

/** The deck grid as the board of a match: the card table, under the bar of all solo games. */
Item {
    id: board

    required property var match

    function cell(ruleIndex: int, ofOpponent: bool): Item { return table.topCardOf(Math.floor(ruleIndex / table.grid.deckLength)) }
    function pulseOpenCells() { table.deal() }

    SoloBar { id: bar; match: board.match }
    DeckTable {
        id: table
        anchors { fill: parent; topMargin: bar.height }
        grid: DeckGridBoardController
        rules: board.match.board.rules
        total: Qt.point(420, -bar.height - 80)
    }
}
