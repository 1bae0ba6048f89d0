import QtQuick
import Brisundal.Deckgrid

Item {
    id: sample

    readonly property var variants: ["free", "paid", "poor", "none"]
    property string variant: "paid"

    ReviveView {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 620
        match: null
        gems: sample.variant === "poor" ? 3 : 12500
        dialog: ({ open: true, reviveCost: sample.variant === "free" ? 0 : 20, revivesLeft: ({ free: 3, none: 0 })[sample.variant] ?? 1 })
    }
}
