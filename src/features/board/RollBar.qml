import QtQuick
import Brisundal.Board
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Match
import Brisundal.Rewards

/** The two dice in their tray, the player's tokens, and the button that spends them. */
Item {
    id: bar

    property var roll ///< a RollController
    readonly property int dieSize: 124

    function placeOf(die: int): point { return Qt.point(tray.width * (0.29 + 0.42 * die), tray.height * 0.46) }

    Plate {
        id: tray
        anchors { left: parent.left; leftMargin: 40; verticalCenter: parent.verticalCenter }
        width: 480
        height: 250
        ground: BoardLooks.wood

        Rectangle {
            anchors { fill: parent; margins: 18; bottomMargin: 18 + tray.depth }
            radius: 30
            color: BoardLooks.jungle.low
            border { width: 5; color: BoardLooks.jungle.edge }
        }

        Picture {
            anchors.centerIn: parent
            name: "dice"
            size: 170
            opacity: bar.roll.faces[0] === DieMotion.None ? 0.22 : 0
        }

        Repeater { // the die that moves the piece is lit
            model: 2

            Rectangle {
                required property int index

                x: bar.placeOf(index).x - width / 2
                y: bar.placeOf(index).y - height / 2
                width: 184
                height: width
                radius: 44
                color: Theme.highlight
                opacity: bar.roll.guides[index] === PlayerHandler.Usable ? 0.9 : 0

                Behavior on opacity { NumberAnimation { duration: Theme.quick } }
            }
        }

        CoverSkin { id: cover; number: UserData.diceCover }
        Item {
            anchors.fill: parent

            Repeater {
                model: 2

                DieModel {
                    id: die

                    required property int index

                    skin: cover
                    motion: DieMotion {
                        face: bar.roll.faces[die.index]
                        number: die.index
                        size: bar.dieSize
                        place: bar.placeOf(die.index)
                        hand: Qt.point(tray.width / 2, tray.height * 0.8)
                        air: Qt.point(bar.placeOf(die.index).x, tray.height * 0.62)
                    }
                }
            }
        }

        Repeater { // a die that is played, or that would have overshot
            model: 2

            Rectangle {
                required property int index
                readonly property int guide: bar.roll.guides[index]

                x: bar.placeOf(index).x + 30
                y: bar.placeOf(index).y + 32
                width: 64
                height: 64
                radius: 32
                color: guide === PlayerHandler.Useless ? Theme.stop.high : Theme.paper.high
                border { width: 4; color: Theme.outline }
                scale: guide >= PlayerHandler.Used ? 1 : 0

                Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

                Picture { anchors.centerIn: parent; size: 42; name: parent.guide === PlayerHandler.Useless ? "close" : "check" }
            }
        }
    }

    TokenCounter { anchors { horizontalCenter: button.horizontalCenter; top: tray.top } }

    GameButton {
        id: button
        objectName: "roll"
        anchors { left: tray.right; right: parent.right; margins: 40; bottom: tray.bottom; bottomMargin: 0 }
        height: 156
        ground: Theme.go
        picture: bar.roll.finished ? "board_finish" : "token_snake"
        text: bar.roll.finished ? Texts.of("board_all_done") : Texts.number(bar.roll.cost) + "  " + Texts.of("roll")
        textSize: bar.roll.finished ? Theme.normal : 64
        enabled: !bar.roll.busy && !bar.roll.finished
        awaited: true
        onClicked: bar.roll.roll()
    }
}
