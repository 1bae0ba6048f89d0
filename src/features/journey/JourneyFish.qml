import QtQuick
import Brisundal.Kit

/** It swims to and fro across its parent, each time to another height. */
Picture {
    id: fish

    property bool inSight
    property bool movingToB: Math.random() < 0.5
    property real hop: 0

    function moveFish() {
        movingToB = !movingToB
        y = -120 + 420 * Math.random()
        jump.restart()
    }

    name: "journey_fish_" + Math.floor(3 * Math.random())
    size: 110
    x: movingToB ? parent.width - width : -60
    y: -120 + 420 * Math.random()
    mirror: !movingToB
    transform: Translate { y: -40 * Math.sin(Math.PI * fish.hop) }
    Behavior on x { enabled: fish.inSight; NumberAnimation { duration: jump.duration; easing.type: Easing.InOutSine } }
    Behavior on y { enabled: fish.inSight; NumberAnimation { duration: jump.duration; easing.type: Easing.InOutSine } }

    NumberAnimation { id: jump; target: fish; property: "hop"; from: 0; to: 1; duration: 3600 }
    IdleMotion { pause: 3.8 + 2 * Math.random(); running: fish.inSight; onPlay: fish.moveFish() }
}
