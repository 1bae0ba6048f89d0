import QtQuick
import Brisundal.Kit

/**
 * A die in a cover, alive: it spins in, and turns over now and then to show its other faces.
 *
 *     DiceCover3D { cover: 4; size: 300 }
 */
Loader {
    id: view

    property int cover ///< 0: the plain dice
    property int size: 200

    function about(axis: vector3d, degrees: real): quaternion {
        const half = degrees * Math.PI / 360
        const part = axis.times(Math.sin(half))
        return Qt.quaternion(Math.cos(half), part.x, part.y, part.z)
    }

    width: size
    height: size
    active: visible
    sourceComponent: Die {
        id: die

        property real turns: -2 ///< half ones; each brings other faces to the front
        property int goal: 0
        property quaternion held: view.about(Qt.vector3d(1, 0, 0), 28)

        /** By hand, in degrees about the axes of the screen. From then on it doesn't turn by itself. */
        function turnBy(across: real, down: real) {
            idle.running = false
            held = view.about(Qt.vector3d(1, 0, 0), down).times(view.about(Qt.vector3d(0, 1, 0), across)).times(held)
        }

        edge: view.size / room
        skin: look
        turn: held.times(view.about(Qt.vector3d(0, 1, 0), 180 * turns - 38)).times(view.about(Qt.vector3d(0, 0, 1), 180 * turns))
        nearness: 0.25
        light: Qt.vector3d(-0.24, 0.53, 0.88)
        glow: 0.49

        CoverSkin { id: look; number: view.cover }
        NumberAnimation on turns { id: turning; to: die.goal; duration: 1400; easing { type: Easing.OutBack; overshoot: 0.8 } }
        IdleMotion {
            id: idle
            pause: 4
            onPlay: {
                ++die.goal
                turning.restart()
            }
        }
    }
}
