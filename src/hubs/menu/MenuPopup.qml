import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The menu's button, and the small list that it opens. What isn't there yet isn't offered. */
Item {
    id: menu

    property bool open: false
    property var entries: [
        { text: "tutorial", picture: "question", address: "Menu/Tutorial" },
        { text: "collectables", picture: "album", address: "Menu/Collection" },
        { text: "setting", picture: "settings", address: "Menu/Settings" },
        { text: "support", picture: "support", address: "Menu/Support" }
    ].filter((entry) => Routes.has(entry.address))

    width: Theme.touch
    height: Theme.touch
    visible: entries.length

    MouseArea {
        visible: menu.open
        anchors.centerIn: parent
        width: 6000
        height: 6000
        onPressed: menu.open = false
    }
    IconButton {
        objectName: "options"
        picture: menu.open ? "close" : "menu"
        onClicked: menu.open = !menu.open
    }
    Plate {
        anchors { right: parent.right; top: parent.bottom; topMargin: Theme.gap }
        width: 480
        height: list.height + 2 * Theme.gap + depth
        visible: opacity > 0
        opacity: menu.open ? 1 : 0
        scale: menu.open ? 1 : 0.6
        transformOrigin: Texts.rightToLeft ? Item.TopLeft : Item.TopRight
        Behavior on scale { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutBack } }
        Behavior on opacity { NumberAnimation { duration: Theme.blink } }

        Column {
            id: list
            x: Theme.gap
            y: Theme.gap
            width: parent.width - 2 * Theme.gap
            spacing: 16
            Repeater {
                model: menu.entries
                GameButton {
                    required property var modelData
                    objectName: modelData.text
                    width: parent.width
                    text: Texts.of(modelData.text)
                    picture: modelData.picture
                    textSize: Theme.normal
                    onClicked: {
                        menu.open = false
                        Routes.open(modelData.address)
                    }
                }
            }
        }
    }
}
