import QtQuick
import Brisundal.Kit

/** Shows the `Toast`, below the counters, scores and clocks at the upper edge. */
Plate {
    id: toast

    property real shown: Toast.shown ? 1 : 0

    objectName: "toast"
    anchors.horizontalCenter: parent.horizontalCenter
    y: 250 + 60 * shown
    width: 960
    height: 132
    radius: 60
    ground: Theme.neutral
    opacity: Math.min(1, shown)
    visible: shown > 0
    Behavior on shown { id: move; NumberAnimation { duration: Theme.calm; easing.type: move.targetValue ? Easing.OutBack : Easing.InCubic } }

    Picture {
        id: bell
        name: "bell_on"
        size: 88
        y: 16
        anchors { left: parent.left; leftMargin: Theme.gap }
    }
    GameText {
        anchors { left: bell.right; right: parent.right; leftMargin: 12; rightMargin: Theme.margin }
        height: parent.height - toast.depth
        text: Toast.text
        color: toast.ground.text
        font.pixelSize: 40
        elide: Text.ElideRight
    }
}
