import QtQuick
import Brisundal.Kit

/** A tab of the menu: it rises when it is chosen, and tells of news with a red count. */
Tappable {
    id: tab

    property string picture
    property int count
    property real risen: checked ? 1 : 0

    Behavior on risen { NumberAnimation { duration: 260; easing.type: Easing.OutBack } }

    background: Plate {
        visible: tab.risen > 0
        opacity: tab.risen
        ground: Theme.neutral
        radius: 48
        depth: 10
        anchors { fill: parent; leftMargin: 6; rightMargin: 6; topMargin: 24 - 34 * tab.risen; bottomMargin: -40 }
    }
    contentItem: Item {
        Picture {
            id: icon
            name: tab.picture
            size: 120
            anchors.horizontalCenter: parent.horizontalCenter
            y: 46 - 58 * tab.risen
            scale: (tab.down ? 0.88 : 1) * (1 + 0.25 * tab.risen)
            opacity: 0.8 + 0.2 * tab.risen
            Behavior on scale { NumberAnimation { duration: Theme.blink } }
        }
        GameText {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 14; bottomMargin: 10 }
            height: 56
            opacity: tab.risen
            visible: opacity > 0
            text: tab.text
            font.pixelSize: 40
            wrapMode: Text.NoWrap
        }
        CountBadge {
            count: tab.count
            anchors { horizontalCenter: icon.right; horizontalCenterOffset: -14; verticalCenter: icon.top; verticalCenterOffset: 16 }
        }
    }
}
