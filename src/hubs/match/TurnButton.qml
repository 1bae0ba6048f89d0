import QtQuick
import Brisundal.Engine
import Brisundal.Kit

/** One of the two large buttons of a turn. What is declared in it stands below its title. */
Tappable {
    id: button

    property Ground ground
    property string picture
    property bool glows: false ///< this is the one to press now
    property bool paused: false ///< it looks disabled, but hears of taps
    property real covered: 0 ///< of its upper edge, by what stands on it
    default property alias extras: extras.data

    readonly property Ground face: enabled && !paused ? ground : Theme.disabled

    awaited: true
    onGlowsChanged: if (glows) shine.restart()
    onPausedChanged: {
        if (pressed) InputBlocker.letGo() // what began before was meant for something else
        if (!paused) shine.restart()
    }

    background: Item {
        Rectangle {
            id: glow
            anchors { fill: parent; margins: -14 }
            radius: 78
            color: "transparent"
            border { width: 12; color: button.face.high }
            opacity: 0
        }
        Plate {
            id: plate
            anchors.fill: parent
            ground: button.face
            radius: 64
            depth: 20
            sunk: button.down ? 0.75 : 0

            Rectangle { // the upper half shines
                x: 12
                y: 12 + plate.surfaceY
                width: parent.width - 24
                height: (parent.height - plate.depth) * 0.4
                radius: 52
                color: "#38ffffff"
            }
        }
    }
    contentItem: Item {
        Item {
            id: content
            y: plate.surfaceY
            width: button.width
            height: button.height - plate.depth

            Picture {
                id: picture
                name: button.picture
                size: Math.min(130, content.height - 24)
                anchors { left: parent.left; leftMargin: 28; verticalCenter: parent.verticalCenter }
            }
            Column {
                anchors { left: picture.right; leftMargin: 14; right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter; verticalCenterOffset: button.covered / 2 }
                GameText {
                    width: parent.width
                    height: (extras.visibleChildren.length ? content.height * 0.52 : content.height * 0.8) - button.covered
                    text: button.text
                    color: button.face.text
                    font.pixelSize: 84
                    wrapMode: Text.NoWrap
                }
                Item {
                    id: extras
                    width: parent.width
                    height: visibleChildren.length ? content.height * 0.42 : 0
                }
            }
        }
    }

    IdleMotion {
        pause: 4
        running: button.glows
        onPlay: shine.restart()
    }
    SequentialAnimation {
        id: shine
        NumberAnimation { target: glow; property: "opacity"; to: 1; duration: 250; easing.type: Easing.InOutSine }
        NumberAnimation { target: glow; property: "opacity"; to: 0; duration: 350; easing.type: Easing.InOutSine }
    }
}
