import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Rewards

/** A leaf of the calendar: orange while it is to come, green today, and blue with a stamp once it is collected. */
Item {
    id: leaf

    property int day
    property var cards: []
    property bool today
    property bool gained
    property real stamped: gained ? 1 : 0

    height: 290
    Behavior on stamped { NumberAnimation { duration: 600; easing.type: Easing.OutBack } }

    Rectangle { visible: leaf.today; anchors { fill: parent; margins: -9 } radius: 33; color: Theme.highlight }
    Plate { anchors.fill: parent; radius: Theme.radiusSmall; depth: 8; ground: leaf.today ? Theme.special : Theme.panel }
    Rectangle {
        width: parent.width
        height: 68
        radius: Theme.radiusSmall
        color: leaf.today ? Theme.go.high : leaf.gained ? "#00c8ff" : "#ff9600"
        GameText { anchors.fill: parent; text: Texts.of("calendar_day", leaf.day); color: Theme.outline; font.pixelSize: Theme.small; wrapMode: Text.NoWrap }
    }
    Row {
        anchors { centerIn: parent; verticalCenterOffset: 32 }
        spacing: 30
        opacity: leaf.gained ? 0.5 : 1
        Repeater {
            model: leaf.cards
            ResourceItem {
                required property var modelData
                card: modelData
                size: Math.min(130, leaf.width / leaf.cards.length - 36)
                textSize: Theme.small
            }
        }
    }
    Picture {
        anchors { centerIn: parent; verticalCenterOffset: 6 }
        name: "check"
        size: 110
        opacity: leaf.stamped
        scale: 3 - 2 * leaf.stamped
    }
}
