import QtQuick
import Brisundal.Kit

/** A halo around its parent that swells now and then: this is the one to press. */
Rectangle {
    id: glow

    property alias pause: idle.pause ///< seconds
    property color tint: Theme.highlight
    property real swollen: 0

    z: -2 // also below a button's background
    anchors { fill: parent; margins: -11 - 12 * swollen }
    radius: Theme.radius - anchors.margins
    color: tint

    IdleMotion { id: idle; pause: 2; running: glow.visible; onPlay: swell.restart() }
    SequentialAnimation {
        id: swell
        NumberAnimation { target: glow; property: "swollen"; to: 1; duration: 250; easing.type: Easing.InOutSine }
        NumberAnimation { target: glow; property: "swollen"; to: 0; duration: 450; easing.type: Easing.InOutSine }
    }
}
