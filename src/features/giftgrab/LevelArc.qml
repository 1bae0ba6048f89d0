import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The levels on a wheel that turns one step with each prize. Jackpots are golden stars. */
Item {
    id: arc

    property var table
    property int level
    property real turned: level

    height: 250
    Behavior on turned { NumberAnimation { duration: 600; easing.type: Easing.InOutBack } }

    Repeater {
        model: arc.table.count ?? 0
        Item {
            id: step

            required property int index
            readonly property real angle: (index + 1 - arc.turned) * 0.16 * (Texts.rightToLeft ? -1 : 1)
            readonly property bool special: arc.table.jackpots.includes(index + 1)

            visible: Math.abs(angle) < 0.53
            x: (arc.width - width) / 2 + 950 * Math.sin(angle)
            y: 30 + 950 * (1 - Math.cos(angle))
            width: 112
            height: 112
            scale: 1 + 0.35 * Math.max(0, 1 - Math.abs(angle) / 0.16)
            opacity: index + 1 < arc.level ? 0.5 : 1

            Plate { anchors.fill: parent; radius: 56; depth: 6; ground: step.special ? Theme.reward : step.index + 1 === arc.level ? Theme.go : Theme.neutral }
            Picture { visible: step.special; name: "star"; size: 60; x: 66; y: -22 }
            GameText {
                anchors { fill: parent; margins: 12 }
                text: Texts.number(step.index + 1)
                color: step.special ? Theme.reward.text : step.index + 1 === arc.level ? Theme.go.text : Theme.text
                font.pixelSize: Theme.large
                wrapMode: Text.NoWrap
            }
        }
    }
}
