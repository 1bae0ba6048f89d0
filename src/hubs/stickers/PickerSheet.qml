import QtQuick
import Brisundal.Kit

/** The body of a picker: it slides up from below, and a tap above it closes it. What is declared in it lies on it. */
Item {
    id: picker

    required property var dialog
    default property alias content: sheet.data
    readonly property alias closeButton: close
    readonly property real dimming: 0.4 ///< what the player sends is to be seen above it
    property real shown: dialog.open ? 1 : 0

    Behavior on shown { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }

    children: [
        MouseArea { anchors { fill: parent; bottomMargin: sheet.height } onClicked: picker.dialog.close() },
        Item {
            id: sheet
            y: parent.height - height * picker.shown
            width: parent.width
            height: Theme.picker

            Plate { anchors { fill: parent; bottomMargin: -80 } ground: Theme.bar; radius: 64 }
            CloseButton {
                id: close
                anchors { right: parent.right; top: parent.top; margins: Theme.gap }
                onClicked: picker.dialog.close()
            }
        }
    ]
}
