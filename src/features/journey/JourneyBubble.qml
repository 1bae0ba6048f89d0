import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit

/** Holds a reward or a feature over its rock, and bursts when that is gained. */
Item {
    id: bubble

    property bool gained

    width: 210
    height: width

    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: "#38c8f4ff"
        border { width: 5; color: "#b0e8fcff" }
        scale: bubble.gained ? 1.5 : 1
        opacity: bubble.gained ? 0 : 1
        Behavior on scale { NumberAnimation { duration: Theme.calm } }
        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
        Rectangle { x: 28; y: 34; width: 46; height: 18; radius: 9; rotation: -42; color: "#d0ffffff" }
    }
    Picture { z: 1; visible: bubble.gained; name: "check"; size: 72; anchors.right: parent.right }
}
