import QtQuick
import Brisundal.Kit

/** A chest whose lid opens. */
Item {
    id: chest

    property string model: "silver" ///< "silver", "gold", "ruby" or "master"
    property int size: 512
    property bool opened: false
    property real ajar: 0 ///< 0 to 1: the closed lid lifts, and light comes through the seam

    width: size
    height: size

    Picture {
        name: "chest_" + chest.model + "_lid_open"
        size: chest.size
        visible: chest.opened
        transform: Scale {
            origin.y: chest.size * 0.57
            yScale: chest.opened ? 1 : 0.3
            Behavior on yScale { NumberAnimation { duration: 320; easing { type: Easing.OutBack; overshoot: 3 } } }
        }
    }
    Rectangle {
        visible: !chest.opened && chest.ajar > 0
        x: chest.size * 0.14
        y: chest.size * 0.5
        width: chest.size * 0.72
        height: chest.size * 0.1
        color: "#fff6c2"
    }
    Picture { name: "chest_" + chest.model + "_body"; size: chest.size }
    Picture {
        name: "chest_" + chest.model + "_lid"
        size: chest.size
        visible: !chest.opened
        y: -chest.ajar * chest.size * 0.04
    }
}
