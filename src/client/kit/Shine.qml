import QtQuick
import Brisundal.Kit

/** Now and then a light runs over its parent. Its margins keep it off the round corners. */
Item {
    id: shine

    property alias pause: idle.pause ///< seconds

    signal played

    anchors { fill: parent; margins: 8; leftMargin: 30; rightMargin: 30; bottomMargin: Theme.depth + 8 }
    clip: true

    Rectangle {
        id: light
        visible: run.running
        width: 90
        height: parent.height * 1.6
        y: -parent.height * 0.3
        rotation: 18
        opacity: 0.55
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: "#00ffffff" }
            GradientStop { position: 0.5; color: "#ffffff" }
            GradientStop { position: 1; color: "#00ffffff" }
        }
    }
    IdleMotion {
        id: idle
        running: shine.visible
        onPlay: {
            run.restart()
            shine.played()
        }
    }
    NumberAnimation { id: run; target: light; property: "x"; from: -180; to: shine.width + 90; duration: 700; easing.type: Easing.InOutQuad }
}
