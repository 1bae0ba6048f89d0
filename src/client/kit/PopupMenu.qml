import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A button, and the `PopupRow`s that features have put behind it. Whoever has it keeps whether it is open. */
Item {
    id: menu

    default property alias rows: list.data
    property alias place: list.place ///< see Slot.qml
    property alias given: list.given
    property string button ///< its objectName
    property string picture: "menu"
    property bool open: false
    property bool leftwards: !Texts.rightToLeft ///< to which side of the button the rows reach
    readonly property var offered: Array.from(list.children).filter((row) => row.offered)

    signal asked(bool open)

    width: Theme.touch
    height: Theme.touch
    visible: offered.length

    data: [
        BackArea {
            visible: menu.open
            anchors.margins: -3000 // all of the screen
            onPressed: menu.asked(false)
            onBack: menu.asked(false)
        },
        IconButton {
            objectName: menu.button
            picture: menu.open ? "close" : menu.picture
            onClicked: menu.asked(!menu.open)
            FlightTarget { resource: "menu" } // for a dialog that comes out of it
        },
        CountBadge {
            count: menu.open ? 0 : menu.offered.reduce((sum, row) => sum + row.count, 0)
            anchors { right: parent.right; top: parent.top; margins: -12 }
        },
        Plate {
            x: menu.leftwards ? menu.width - width : 0
            anchors { top: parent.bottom; topMargin: Theme.gap }
            width: list.width + 2 * Theme.gap
            height: list.height + 2 * Theme.gap + depth
            ground: Theme.bar
            visible: opacity > 0
            opacity: menu.open ? 1 : 0
            scale: menu.open ? 1 : 0.6
            transformOrigin: menu.leftwards ? Item.TopRight : Item.TopLeft
            Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
            Behavior on opacity { NumberAnimation { duration: Theme.blink } }

            Slot {
                id: list
                x: Theme.gap
                y: Theme.gap
                columns: 1
                spacing: 16
            }
        }
    ]
}
