import QtQuick
import Brisundal.Kit
import Brisundal.Match

/** Tells the opponent's last move. Its dice come from above, so they rest above the words; see `DiceView`. */
Item {
    id: panel

    property var move ///< an OpponentController
    readonly property bool open: move.stage === OpponentController.Showing
    readonly property real dieSize: Math.min(150, height * 0.36)

    /** Of a die, in the coordinates of whatever the panel is in. */
    function place(index: int): point {
        return Qt.point(x + width / 2 + (index - 2) * dieSize * 1.45, y + height * 0.33)
    }

    opacity: open ? 1 : 0
    visible: opacity > 0
    scale: open ? 1 : 0.85
    transformOrigin: Item.Top
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }
    Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

    Plate {
        anchors.fill: parent
        ground: Theme.special
        radius: Theme.radius + 10
    }
    Repeater { // in place of dice
        model: panel.move.dice.length ? 0 : 5
        Picture {
            required property int index
            name: "time_up"
            size: panel.dieSize * 1.15
            x: panel.place(index).x - panel.x - size / 2
            y: panel.place(index).y - panel.y - size / 2
        }
    }
    Row {
        id: line
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 30 }
        height: panel.height * 0.3
        spacing: 16

        component LineDie: Picture { name: "die"; size: 64; anchors.verticalCenter: parent.verticalCenter }

        LineDie { }
        GameText {
            width: Math.min(implicitWidth, panel.width - 60 - 2 * (64 + line.spacing))
            height: line.height
            text: panel.move.text
            font.pixelSize: 64
            maximumLineCount: 2
            elide: Text.ElideRight
        }
        LineDie { }
    }
}
