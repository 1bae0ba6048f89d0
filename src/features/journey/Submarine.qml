import QtQuick
import Brisundal.Data
import Brisundal.Journey
import Brisundal.Kit

/** The player's boat. Its porthole shows their level, and its screw turns while it moves. */
Item {
    id: boat

    property int level
    property bool moving

    width: 250
    height: 130
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    component Hull: Rectangle {
        border { width: 6; color: Theme.reward.edge }
        gradient: Gradient {
            GradientStop { position: 0; color: "#ffe680" }
            GradientStop { position: 1; color: "#ff9d17" }
        }
    }

    Hull { x: 128; y: -76; width: 20; height: 50; radius: 6 }
    Hull { x: 128; y: -82; width: 48; height: 24; radius: 10 }
    Hull { x: 92; y: -38; width: 86; height: 60; radius: 20 }
    Rectangle {
        y: 20; width: 26; height: 90; radius: 13
        color: Theme.stop.high
        RotationAnimation on rotation { running: boat.moving; alwaysRunToEnd: true; loops: Animation.Infinite; from: 0; to: 180; duration: 160 }
    }
    Hull { x: 20; width: 230; height: 130; radius: 65 }
    Rectangle {
        x: 104; y: 15; width: 100; height: 100; radius: 50
        color: "#063a66"
        border { width: 8; color: "white" }
        GameText { anchors { fill: parent; margins: 10 } text: Texts.number(boat.level); wrapMode: Text.NoWrap }
    }
    Rectangle { x: 52; y: 47; width: 36; height: 36; radius: 18; color: "#8fe8ff"; border { width: 5; color: "white" } }
}
