import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit

/** The board event's screen: the bar, the players by rank, the board, and the dice or, in the overview, the pages. */
Item {
    id: table

    property var play ///< a SnakeLadderGameplayManager
    readonly property var land: BoardLooks.landOf(play.currentBoardIndex)
    readonly property real spare: Math.max(0, height - 1920) ///< on a long phone

    /** The back key, when nobody else wants it. */
    function back() { play.eyeModeActive ? play.eyeMode() : play.goBack() }
    /** Laid out from the right, so that the first of three boards is "1/3" in every language. */
    function counter(board: int): string { return "\u2067" + Texts.digits(play.boardCount) + "\u200f/\u200f" + Texts.digits(board + 1) + "\u2069" }

    objectName: "board event"

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: table.land.sky; Behavior on color { ColorAnimation { duration: Theme.calm } } }
            GradientStop { position: 1; color: table.land.ground; Behavior on color { ColorAnimation { duration: Theme.calm } } }
        }
    }

    Repeater {
        model: 4

        Picture {
            required property int index

            name: table.land.plant
            size: 520
            x: index % 2 ? table.width - 400 : -120
            y: index < 2 ? board.y - 400 : table.height - 440
            mirror: index % 2
            opacity: 0.55
        }
    }

    ArrowButton {
        id: exit
        objectName: "exit"
        anchors { left: parent.left; top: parent.top; margins: Theme.gap }
        onClicked: table.play.goBack()
    }

    Plate {
        id: flag
        objectName: "flag"
        anchors { left: exit.right; leftMargin: Theme.gap; verticalCenter: exit.verticalCenter }
        width: 220
        height: 92
        radius: 46
        depth: 6
        ground: Theme.bar

        Picture {
            id: pennant
            name: "board_finish"
            size: 84
            anchors { left: parent.left; leftMargin: 12 }
        }

        GameText {
            objectName: "own board"
            anchors { left: pennant.right; right: parent.right; rightMargin: 16 }
            height: 86
            text: table.counter(table.play.ownBoardIndex)
            wrapMode: Text.NoWrap
        }
    }

    CountDownLabel {
        anchors { left: flag.right; right: info.left; margins: 16; verticalCenter: exit.verticalCenter }
        height: 72
        targetTime: table.play.endTime
    }

    IconButton {
        id: info
        objectName: "info"
        anchors { right: eye.left; top: parent.top; margins: Theme.gap }
        picture: "info"
        onClicked: table.play.showInfo()
    }

    BoardStandings {
        id: standings
        y: 188 + table.spare * 0.12
        width: parent.width
        standings: table.play.players.standings
        prizes: table.play.prizes
        onChosen: (userId) => table.play.showPlayer(userId)
    }

    RollBar {
        anchors { left: parent.left; right: parent.right; top: board.bottom; bottom: parent.bottom }
        roll: table.play.roll
        opacity: 1 - pages.opacity
        visible: table.play.size > 0
    }

    Rectangle { // only the board, its pages and the eye stay above it
        id: overview
        anchors.fill: parent
        color: Qt.alpha(Theme.shade, 0.8)
        opacity: table.play.eyeModeActive ? 1 : 0
        visible: opacity > 0

        Behavior on opacity { NumberAnimation { duration: Theme.quick } }

        MouseArea { anchors.fill: parent }
    }

    Row {
        id: pages
        objectName: "pages"
        anchors.horizontalCenter: parent.horizontalCenter
        y: (board.y + board.height + table.height - height) / 2
        spacing: Theme.margin
        opacity: table.play.pagesShown ? 1 : 0
        visible: opacity > 0

        Behavior on opacity { NumberAnimation { duration: Theme.quick } }

        Page { objectName: "previous board"; shown: table.play.currentBoardIndex > 0; onClicked: table.play.previousBoard() }

        GameText {
            objectName: "shown board"
            width: 280
            height: Theme.touch
            text: table.counter(table.play.currentBoardIndex)
            font.pixelSize: Theme.huge
        }

        Page { objectName: "next board"; shown: table.play.hasNextBoard; forward: true; onClicked: table.play.nextBoard() }
    }

    component Page: ArrowButton {
        property bool shown

        opacity: shown ? 1 : 0
        enabled: shown
    }

    BoardView {
        id: board
        objectName: "board"
        anchors.horizontalCenter: parent.horizontalCenter
        y: standings.y + standings.height + 16 + table.spare * 0.26
        visible: table.play.size > 0
        play: table.play
        onScored: standings.pulse()
    }

    IconButton {
        id: eye
        objectName: "eye"
        anchors { right: parent.right; top: parent.top; margins: Theme.gap }
        picture: "board_eye"
        ground: table.play.eyeModeActive ? Theme.reward : Theme.neutral
        enabled: !table.play.roll.busy
        onClicked: table.play.eyeMode()
    }
}
