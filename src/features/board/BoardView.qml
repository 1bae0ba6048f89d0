import QtQuick
import Brisundal.Board
import Brisundal.Kit

/** One board in its wooden frame: tiles, snakes and ladders, what the cells carry, and the pieces. It is never mirrored. */
Plate {
    id: board

    property var play ///< a SnakeLadderGameplayManager
    readonly property int size: play.size
    readonly property real cellSize: field.width / Math.max(1, size)
    readonly property var tiles: BoardLooks.landOf(play.currentBoardIndex).tiles
    // Each list is fetched once, not by every cell
    readonly property var cells: play.cells
    readonly property var owners: Array.from(play.players.owners)
    readonly property var pieces: play.players.pieces

    signal scored

    function middleOf(cell: int): point {
        const middle = BoardDesign.middleOf(cell, size)
        return Qt.point(middle.x * field.width, middle.y * field.height)
    }

    width: 1048
    height: width + depth
    radius: 40
    ground: BoardLooks.wood
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Rectangle {
        anchors { fill: field; margins: -7 }
        radius: 22
        color: BoardLooks.wood.edge
    }

    Item {
        id: field
        x: 30
        y: 30
        width: board.width - 60
        height: width

        Repeater {
            id: tiles
            model: board.size * board.size

            Rectangle {
                id: tile

                required property int index
                readonly property point middle: board.middleOf(index)

                function press() { pressed.restart() }

                x: middle.x - width / 2
                y: middle.y - height / 2
                width: board.cellSize - 5
                height: width
                radius: width * 0.12
                color: index === tiles.count - 1 ? Theme.reward.high : board.tiles[index % board.tiles.length]
                border { width: 3; color: Qt.darker(color, 1.12) }

                SequentialAnimation {
                    id: pressed
                    NumberAnimation { target: tile; property: "scale"; to: 0.88; duration: 110; easing.type: Easing.OutQuad }
                    NumberAnimation { target: tile; property: "scale"; to: 1; duration: 390; easing.type: Easing.OutBack }
                }
            }
        }

        Repeater {
            id: arts
            model: board.play.links

            BoardArt {
                required property int index
                required property var modelData

                anchors.fill: parent
                visible: index === board.play.currentBoardIndex
                size: board.size
                links: modelData
            }
        }

        Repeater {
            model: tiles.count

            CellCard {
                required property int index
                readonly property point middle: board.middleOf(index)

                x: middle.x - width / 2
                y: middle.y - height / 2
                width: board.cellSize
                number: index + 1
                cell: board.cells[index] ?? { kind: "none", score: 0 }
                owner: board.owners[index] ?? -1
            }
        }

        Repeater {
            model: board.play.players.standings.length

            BoardPiece {
                required property int index

                slot: index
                standing: board.pieces[index] ?? null
                players: board.play.players
                cellSize: board.cellSize
                resting: !board.play.roll.busy && !board.play.roll.finished
                middleOf: board.middleOf
                along: (from, to, part) => arts.itemAt(board.play.currentBoardIndex).along(from, to, part)
            }
        }

        CellGain { id: gain; z: 5000; cellSize: board.cellSize }
    }

    Connections {
        target: board.play.players

        function onStepped(cell) { tiles.itemAt(cell)?.press() }
        function onGained(cell) {
            gain.play(board.cells[cell], board.middleOf(cell))
            if (board.cells[cell].score) board.scored()
        }
    }
}
