import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The player's boat. Its porthole shows their level; while it moves, its screw turns and leaves a wake. */
Item {
    id: boat

    property int level
    property bool moving
    property real turn: 0

    width: 290
    height: width
    rotation: moving ? (Texts.rightToLeft ? 14 : -14) : 0
    Behavior on rotation { NumberAnimation { duration: Theme.calm; easing.type: Easing.InOutSine } }
    NumberAnimation on turn { running: boat.moving; alwaysRunToEnd: true; loops: Animation.Infinite; from: 0; to: 1; duration: 500 }

    Repeater {
        model: 6
        Picture {
            required property int index
            readonly property real age: (boat.turn + index / 6) % 1
            name: "journey_bubble"
            size: 30 + 10 * (index % 3)
            anchors { left: parent.left; leftMargin: 20 * Math.sin(2 * index) }
            y: 180 + 240 * age
            opacity: boat.moving ? 1 - age : 0
        }
    }
    Picture {
        id: screw
        name: "journey_screw"
        size: 110
        anchors { horizontalCenter: parent.left; horizontalCenterOffset: 18 }
        y: 168 - size / 2
        transform: Scale { origin.y: screw.size / 2; yScale: Math.cos(6 * Math.PI * boat.turn) }
    }
    Picture { name: "journey_submarine"; size: boat.width; mirror: Texts.rightToLeft }
    GameText {
        anchors { horizontalCenter: parent.left; horizontalCenterOffset: 177 }
        y: 168 - height / 2
        width: 66
        height: 76
        text: Texts.number(boat.level)
        font.pixelSize: 50
        wrapMode: Text.NoWrap
    }
}
