import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** The free boosters day by day: those that are over, today's, and what there is to come back for. */
Item {
    id: track

    property var days: [] ///< of BoosterCard
    property int today

    readonly property real step: (width - 2 * Theme.margin) / Math.max(1, days.length)

    objectName: "booster track"
    height: 190

    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 66
        width: track.step * Math.max(0, track.days.length - 1)
        height: 20
        radius: 10
        color: Theme.outline
        Rectangle {
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            width: track.step * track.today
            height: 12
            color: Theme.highlight
        }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        Repeater {
            model: track.days
            Item {
                id: day
                required property int index
                required property var modelData
                readonly property bool current: index === track.today
                width: track.step
                height: track.height

                Picture { visible: day.current; name: "rays"; size: 200; anchors.centerIn: badge }
                BoosterBadge {
                    id: badge
                    multiplier: day.modelData.multiplier
                    size: Math.min(day.current ? 128 : 96, track.step)
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 76 - size / 2
                }
                Picture {
                    visible: day.index < track.today
                    name: "check"
                    size: 48
                    anchors { horizontalCenter: badge.right; verticalCenter: badge.top; horizontalCenterOffset: -10; verticalCenterOffset: 14 }
                }
                GameText {
                    y: 140
                    width: parent.width
                    height: 46
                    text: Texts.of("day_" + (day.index + 1))
                    color: day.current ? Theme.highlight : Theme.textSoft
                    font.pixelSize: Theme.tiny
                    wrapMode: Text.NoWrap
                }
            }
        }
    }
}
