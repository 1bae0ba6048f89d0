import QtQuick
import Brisundal.Kit
import Brisundal.Tutorials

/** The character over a scene: it speaks, points at a control high or low, or explains with pictures. */
Item {
    id: sample

    readonly property var variants: ["speaks", "high", "low", "icons"]
    property string variant

    GameButton { id: high; x: 60; y: 160; width: 300; text: "2/3" }
    GameButton { id: low; x: 640; y: parent.height - 300; width: 380; ground: Theme.go; text: "100" }
    TutorialOverlay {
        anchors.fill: parent
        dialog: QtObject {
            readonly property Item lit: ({ high, low, icons: low })[sample.variant] ?? null
            readonly property bool shown: true
            readonly property string text: lit ? "new_tutorial_41" : "new_tutorial_42"
            readonly property var icons: sample.variant === "icons" ? ["fours"] : []
            readonly property int mood: sample.variants.indexOf(sample.variant) % 3
            readonly property int anchor: 0
            readonly property string button: lit ? "" : "new_tutorial_db_welcome"
            readonly property bool canTapToNext: !lit
            readonly property real veil: 0.6
            readonly property rect light: lit ? Qt.rect(lit.x, lit.y, lit.width, lit.height) : Qt.rect(0, 0, 0, 0)
            readonly property var hands: lit ? [light] : []
        }
    }
}
