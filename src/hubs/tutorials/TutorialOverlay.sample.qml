import QtQuick
import Brisundal.Kit
import Brisundal.Tutorials

/** The character over a scene: it speaks, points at a control high or low, or explains two places with pictures. */
Item {
    id: sample

    readonly property var variants: ["speaks", "high", "low", "icons"]
    property string variant

    readonly property rect high: Qt.rect(60, 160, 300, 144)
    readonly property rect low: Qt.rect(640, 1620, 380, 144)
    readonly property var places: ({ high: [high], low: [low], icons: [high, low] })[variant] ?? []
    readonly property bool points: places.length > 0

    GameButton { x: 60; y: 160; width: 300; text: "2/3" }
    GameButton { x: 640; y: 1620; width: 380; ground: Theme.go; text: "100" }
    TutorialOverlay {
        anchors.fill: parent
        dialog: QtObject {
            readonly property bool shown: true
            readonly property string text: sample.points ? "new_tutorial_41" : "new_tutorial_42"
            readonly property var icons: sample.variant === "icons" ? ["fours"] : []
            readonly property int mood: sample.variants.indexOf(sample.variant) % 3
            readonly property int anchor: 0
            readonly property string button: sample.points ? "" : "new_tutorial_db_welcome"
            readonly property bool canTapToNext: !sample.points
            readonly property real veil: 0.6
            readonly property bool cheers: false
            readonly property var lights: sample.places
            readonly property var hands: lights.slice(0, 1)
        }
    }
}
