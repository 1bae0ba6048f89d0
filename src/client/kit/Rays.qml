import QtQuick
import Brisundal.Kit

/** Light behind something precious. It turns slower and slower and comes to rest, so that the screen can rest too. */
Picture {
    id: rays

    property bool turning: true

    name: "rays"
    size: 800
    sourceSize: Qt.size(480, 480) // soft light needs no more, and is drawn once for all
    opacity: 0.5

    RotationAnimator on rotation {
        running: rays.turning && rays.visible
        from: 0
        to: 200
        duration: 40000
        easing.type: Easing.OutSine
    }
}
