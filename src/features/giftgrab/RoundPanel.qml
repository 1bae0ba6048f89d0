import QtQuick
import Brisundal.Kit

/** Looks like a dialog, but leaves the scene's header free: the way back and the gems stay in reach. */
Rectangle {
    id: panel

    property bool open
    property string title
    property Ground ground: Theme.dialog
    default property alias content: column.data

    anchors { fill: parent; topMargin: -Theme.gap }
    color: Qt.alpha(Theme.shade, 0.85)
    opacity: open ? 1 : 0
    visible: opacity > 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    data: [
        MouseArea { anchors.fill: parent },
        Plate {
            anchors.centerIn: parent
            width: 920
            height: column.height + 2 * Theme.margin + 72
            radius: 64
            ground: panel.ground
            scale: 0.7 + 0.3 * panel.opacity
            enabled: panel.open
            Column { id: column; x: Theme.margin; y: Theme.margin + 60; width: parent.width - 2 * Theme.margin; spacing: 36 }
            Ribbon { anchors.horizontalCenter: parent.horizontalCenter; y: -height / 2; text: panel.title }
        }
    ]
}
