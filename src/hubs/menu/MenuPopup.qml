import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Menu

/** The button ☰, and the rows that features have put behind it. */
Item {
    id: menu

    default property alias rows: list.data
    readonly property bool open: MenuHub.optionsOpen
    readonly property var offered: Array.from(list.children).filter((row) => row.offered)

    width: Theme.touch
    height: Theme.touch
    visible: offered.length

    data: [
        MouseArea {
            visible: menu.open
            anchors.centerIn: parent
            width: 6000
            height: 6000
            onPressed: MenuHub.optionsOpen = false
        },
        IconButton {
            objectName: "options"
            picture: menu.open ? "close" : "menu"
            onClicked: MenuHub.optionsOpen = !menu.open
        },
        CountBadge {
            count: menu.open ? 0 : menu.offered.reduce((sum, row) => sum + row.count, 0)
            anchors { right: parent.right; top: parent.top; margins: -12 }
        },
        Plate {
            anchors { right: parent.right; top: parent.bottom; topMargin: Theme.gap }
            width: list.width + 2 * Theme.gap
            height: list.height + 2 * Theme.gap + depth
            ground: Theme.bar
            visible: opacity > 0
            opacity: menu.open ? 1 : 0
            scale: menu.open ? 1 : 0.6
            transformOrigin: Texts.rightToLeft ? Item.TopLeft : Item.TopRight
            Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
            Behavior on opacity { NumberAnimation { duration: Theme.blink } }

            Slot {
                id: list
                place: "Home/Options"
                x: Theme.gap
                y: Theme.gap
                columns: 1
                spacing: 16
            }
        }
    ]
}
