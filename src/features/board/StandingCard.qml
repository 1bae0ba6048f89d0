import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit

/** One player of the match: rank, board, score, and what that rank would win. A free seat shows only the prizes. */
Tappable {
    id: seat

    property int slot
    property var standing
    property var prizes: []
    readonly property bool taken: standing.userId !== 0
    readonly property bool ranked: taken && standing.eligible
    readonly property bool mayWin: !taken || ranked
    readonly property int rank: standing.place + 1
    readonly property color tint: taken ? BoardDesign.userInfo(slot).color : Theme.disabled.rim

    function gainedScoreEffect() { swell.restart() }

    objectName: "standing"
    height: 322
    enabled: taken
    onPressed: Sound.play("Click")

    component Line: GameText {
        wrapMode: Text.NoWrap
        font.pixelSize: Theme.tiny
    }

    background: Plate {
        radius: 28
        depth: 8
        ground: Ground {
            high: Qt.darker(seat.tint, seat.standing.mine ? 1.35 : 2.1)
            low: Qt.darker(seat.tint, seat.standing.mine ? 2.2 : 3.4)
            rim: seat.standing.mine ? "white" : seat.tint
            edge: Qt.darker(seat.tint, 4.5)
        }
    }

    contentItem: Item {
        Portrait {
            card: seat.standing.card
            anchors.horizontalCenter: parent.horizontalCenter
            y: 18
            width: 96
            height: 96
            opacity: seat.taken ? 1 : 0.5
        }

        Item {
            visible: seat.taken
            anchors { left: parent.left; leftMargin: -10 }
            y: -12
            width: 72
            height: 72

            Picture { id: medal; size: 72; name: seat.ranked && seat.rank <= 3 ? "medal_" + seat.rank : "" }

            Rectangle {
                anchors { fill: parent; margins: 10 }
                visible: !medal.name
                radius: width / 2
                color: Theme.outline
                border { width: 3; color: seat.tint }

                Line { anchors.fill: parent; text: Texts.digits(seat.rank) }
            }
        }

        Column {
            visible: seat.taken
            anchors { right: parent.right; rightMargin: 0 }
            y: 14
            width: 48

            Picture { name: BoardDesign.userInfo(seat.slot).piece; size: 48 }
            Line { width: 48; height: 44; text: seat.standing.board ? Texts.digits(seat.standing.board) : "" }
        }

        NameText {
            x: 8
            y: 112
            width: parent.width - 16
            height: 62
            text: seat.taken ? seat.standing.card.name : Texts.of("board_free_seat")
            font.pixelSize: Theme.tiny
            lineHeight: 0.75
        }

        Rectangle {
            id: score
            x: 14
            y: 174
            width: parent.width - 28
            height: 50
            radius: 25
            color: Theme.outline

            Picture { id: star; name: "star"; size: 44; anchors { left: parent.left; leftMargin: 6 } y: 2 }

            Line {
                anchors { left: star.right; right: parent.right; rightMargin: 12 }
                height: parent.height
                text: seat.ranked ? Texts.number(seat.standing.score) : "-"
                color: Theme.highlight
                font.pixelSize: Theme.small
            }

            SequentialAnimation {
                id: swell
                NumberAnimation { target: score; property: "scale"; to: 1.3; duration: 150; easing.type: Easing.OutQuad }
                NumberAnimation { target: score; property: "scale"; to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
            }
        }

        Row {
            id: shelf

            readonly property int count: seat.prizes.length

            visible: seat.mayWin // made ahead: players qualify in the middle of a move
            anchors.horizontalCenter: parent.horizontalCenter
            y: 226

            Repeater {
                model: shelf.count

                Item {
                    id: prize

                    required property int index
                    readonly property var card: seat.prizes[index]

                    width: Math.min(84, 180 / shelf.count)
                    height: 84

                    PrizeIcon { prize: prize.card; size: Math.min(prize.width, prize.card?.amount ? 56 : 76); anchors.horizontalCenter: parent.horizontalCenter; y: 2 }
                    Line { y: 50; width: parent.width; height: 38; text: prize.card?.amount ? Texts.number(prize.card.amount) : ""; font.pixelSize: 26 }
                }
            }
        }

        GameText {
            visible: !seat.mayWin || shelf.count === 0
            x: 10
            y: 228
            width: parent.width - 20
            height: 82
            text: Texts.of(seat.mayWin ? "board_no_prize" : "board_not_qualified")
            color: Theme.textSoft
            font.pixelSize: 26
            lineHeight: 0.8
        }
    }
}
