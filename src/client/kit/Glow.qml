import QtQuick
import Brisundal.Kit

/** A halo around its parent that swells now and then: this is the one to press. */
Rectangle {
    id: glow

    property alias pause: idle.pause ///< seconds
    property color tint: Theme.highlight

    z: -2 // also below a button's background
    anchors { fill: parent; margins: -20 }
    radius: Theme.radius + 20
    color: tint
    opacity: 0.35

    IdleMotion { id: idle; pause: 2; running: glow.visible; onPlay: swell.restart() }
    SequentialAnimation {
        id: swell
        NumberAnimation { target: glow; property: "opacity"; to: 1; duration: 250; easing.type: Easing.InOutSine }
        NumberAnimation { target: glow; property: "opacity"; to: 0.35; duration: 450; easing.type: Easing.InOutSine }
    }
}
