import QtQuick
import Brisundal.Kit

/** Five of a kind where there is no time to celebrate: stars leap from each die, and the turn goes on. */
Item {
    id: sparks

    property DiceTray tray
    property real age: 0

    function play() { burst.restart() }

    NumberAnimation on age { id: burst; running: false; from: 0; to: 1; duration: 2000; easing.type: Easing.OutQuart }
    Repeater {
        model: burst.running ? 25 : 0
        Picture {
            required property int index
            readonly property point from: sparks.tray.place(index % 5, true)
            readonly property real angle: -Math.PI * (0.1 + 0.2 * Math.floor(index / 5))
            name: "star"
            size: 70
            x: from.x + 170 * sparks.age * Math.cos(angle) - size / 2
            y: from.y + 240 * sparks.age * Math.sin(angle) - size / 2
            rotation: 240 * sparks.age
            opacity: Math.min(1, 8 * (1 - sparks.age))
        }
    }
}
