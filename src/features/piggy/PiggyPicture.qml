import QtQuick
import Brisundal.Kit
import Brisundal.Piggy

/** The piggy itself. A full one can't keep still. */
Picture {
    id: picture

    required property PiggyLook look

    source: look.picture

    IdleMotion { pause: 2; running: picture.visible && picture.look.piggy.full; onPlay: rattle.restart() }
    SequentialAnimation {
        id: rattle
        loops: 2
        NumberAnimation { target: picture; property: "rotation"; to: -7; duration: 70 }
        NumberAnimation { target: picture; property: "rotation"; to: 7; duration: 120 }
        NumberAnimation { target: picture; property: "rotation"; to: 0; duration: 70 }
    }
}
