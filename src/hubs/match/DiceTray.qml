import QtQuick
import Brisundal.Kit

/**
 * Where the dice lie: a felt for those that roll, and below it a holder for each that is held. The dice themselves are in
 * `DiceView`, above everything else; here are their places, and the fields that a finger hits. It never mirrors.
 */
Item {
    id: tray
    objectName: "tray"

    property var turn ///< a PlayerController

    readonly property int rim: 18
    readonly property real pitch: (width - 2 * rim) / turn.dice.length
    readonly property real holderSize: Math.min(pitch - 16, (height - 2 * rim - 10) * 0.46)
    readonly property real dieSize: holderSize * 0.82
    readonly property real floor: height - rim - 10

    /** In the coordinates of whatever the tray is in. */
    function place(index: int, held: bool): point {
        const down = held ? floor - holderSize / 2 - 8 : (rim + floor - holderSize) / 2 + 4
        return Qt.point(x + rim + pitch * (index + 0.5), y + down)
    }

    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    Plate {
        anchors.fill: parent
        ground: Theme.panel
        radius: Theme.radius + 10
    }
    Image {
        anchors { fill: felt; margins: 14 }
        source: "qrc:/assets/pictures/felt.jpg"
        fillMode: Image.Tile
    }
    Rectangle { // its edge covers the corners of the cloth
        id: felt
        anchors { fill: parent; margins: 8; bottomMargin: 18 }
        color: "transparent"
        radius: Theme.radius
        border { width: 18; color: Theme.panel.edge }
    }
    Rectangle { // the shadow of the frame
        x: tray.rim + 8
        y: tray.rim + 8
        width: parent.width - 2 * x
        height: 40
        radius: 30
        gradient: Gradient {
            GradientStop { position: 0; color: "#60000000" }
            GradientStop { position: 1; color: "#00000000" }
        }
    }
    Repeater {
        model: tray.turn.dice
        Tappable {
            id: field
            required property int index
            required property var modelData
            readonly property bool held: modelData.saved

            objectName: "die" + index
            x: tray.rim + index * tray.pitch
            width: tray.pitch
            height: tray.height
            enabled: tray.turn.canHold
            awaited: true
            onClicked: tray.turn.onClickSaveDice(index)

            Rectangle {
                id: holder
                x: (parent.width - width) / 2
                y: tray.floor - height - 8
                width: tray.holderSize
                height: tray.holderSize
                radius: width * 0.22
                color: "#50000000"
                border { width: 4; color: "#38ffffff" }
            }
            Rectangle { // it lights up under a held die
                anchors { fill: holder; margins: -6 }
                radius: width * 0.22
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.reward.rim }
                    GradientStop { position: 0.3; color: Theme.reward.high }
                    GradientStop { position: 1; color: Theme.reward.low }
                }
                border { width: 5; color: Theme.reward.rim }
                opacity: field.held ? 1 : 0
                scale: field.held ? 1 : 0.8
                Behavior on opacity { NumberAnimation { duration: Theme.blink } }
                Behavior on scale { NumberAnimation { duration: Theme.quick; easing { type: Easing.OutBack; overshoot: 4 } } }
            }
        }
    }
}
