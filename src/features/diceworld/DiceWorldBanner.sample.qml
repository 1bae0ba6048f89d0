import QtQuick
import Brisundal.Diceworld

Item {
    id: sample

    readonly property var variants: ["open", "locked"]
    property string variant: "open"

    DiceWorldBanner {
        anchors.centerIn: parent
        card: ({ phase: "running", until: new Date(Date.now() + 9 * 86400000), requiredLevel: sample.variant === "locked" ? 9 : 0, unfinished: false })
    }
}
