import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** What a tab is for, at the first visit. Any touch ends it. */
Item {
    id: hint

    property string text
    property real arrowX ///< of the tab's middle

    visible: text

    Item {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 170
        scale: hint.visible ? 1 : 0.7
        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }

        Rectangle {
            x: hint.arrowX - width / 2
            y: parent.height - height - 6
            width: 56
            height: 56
            rotation: 45
            color: Theme.paper.low
            border { width: 5; color: Theme.outline }
        }
        Plate {
            ground: Theme.paper
            anchors { fill: parent; leftMargin: Theme.gap; rightMargin: Theme.gap; bottomMargin: 34 }
            depth: 0
            GameText {
                anchors { fill: parent; margins: 16 }
                text: hint.text ? Texts.of(hint.text) : ""
                color: Theme.paper.text
            }
        }
    }
}
