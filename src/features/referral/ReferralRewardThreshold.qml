import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A stretch of the way, and the reward at its end. */
Item {
    id: step

    required property var threshold
    property int claimed
    readonly property bool reached: claimed >= threshold.count

    height: 290

    ResourceItem { anchors.horizontalCenter: parent.horizontalCenter; card: step.threshold.card; size: 132 }
    Picture {
        anchors.right: parent.right
        name: "check"
        size: 76
        opacity: step.reached ? 1 : 0
        Behavior on opacity { SequentialAnimation { PauseAnimation { duration: 500 } NumberAnimation { duration: 250 } } }
    }
    GameProgress {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 4; bottomMargin: 20 }
        value: step.claimed - step.threshold.from
        total: step.threshold.count - step.threshold.from
        text: Texts.number(step.threshold.count)
    }
}
