import QtQuick
import Brisundal.Kit
import Brisundal.Mission

/** A bar of the mission's progress with its milestones standing on it. */
GameProgress {
    id: track

    property var marks: MissionFlow.marks
    property real lastPercent: 100 ///< what the bar's end stands for
    property int telling: -1 ///< the gift whose bubble shows

    Connections {
        target: MissionFlow
        function onReached(milestone) { stones.itemAt(milestone)?.cheer() }
    }
    Item { // a finger anywhere else closes the bubble, and still does what it came for
        parent: track.telling < 0 ? track : track.Window.contentItem
        anchors.fill: parent
        z: 1
        visible: track.telling >= 0
        PointHandler {
            onActiveChanged: {
                const mark = stones.itemAt(track.telling)
                if (active && mark && !mark.contains(mark.mapFromItem(null, point.scenePosition))) track.telling = -1
            }
        }
    }
    Repeater {
        id: stones
        model: track.marks
        MissionMark {
            required property var modelData
            required property int index
            objectName: "milestone" + index
            anchors { horizontalCenter: track.left; horizontalCenterOffset: (track.width - 30) * modelData.percent / track.lastPercent }
            y: -124
            shown: modelData
            telling: track.telling === index
            onClicked: {
                if (modelData.wheel) return MissionFlow.showWheel(index)
                Sound.play(telling ? "SwishOut" : "SwishIn")
                track.telling = telling ? -1 : index
            }
        }
    }
}
