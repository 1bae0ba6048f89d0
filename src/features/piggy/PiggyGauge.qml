import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** How full the piggy is, with a mark from where it can be bought and one at its brim. */
Item {
    id: gauge

    required property var piggy

    // In proportion, but the two numbers below the bar need room side by side
    readonly property real minimumAt: Math.min(piggy.minValue / Math.max(1, piggy.capacity), 1 - 140 / way)
    readonly property real way: bar.width - 60
    readonly property real filled: piggy.gems >= piggy.capacity ? 1
        : piggy.gems < piggy.minValue ? minimumAt * piggy.gems / piggy.minValue
        : minimumAt + (1 - minimumAt) * (piggy.gems - piggy.minValue) / (piggy.capacity - piggy.minValue)

    height: 140

    component Mark: Column {
        property int gems
        property string picture
        property real at: 1
        anchors { horizontalCenter: bar.left; horizontalCenterOffset: 30 + gauge.way * at }
        Picture { name: parent.picture; size: 84; anchors.horizontalCenter: parent.horizontalCenter }
        GameText { width: 130; height: 56; text: Texts.number(parent.gems); wrapMode: Text.NoWrap }
    }

    GameProgress {
        id: bar
        x: Theme.gap
        y: 12
        width: parent.width - 2 * x
        value: Math.max(0.06, gauge.filled)
        text: ""
        ground: gauge.piggy.gems >= gauge.piggy.minValue ? Theme.go : Theme.reward
    }
    Mark { at: gauge.minimumAt; gems: gauge.piggy.minValue; picture: gauge.piggy.gems >= gems ? "star" : "lock" }
    Mark { gems: gauge.piggy.capacity; picture: "gems_5" }
}
