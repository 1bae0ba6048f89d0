import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** What there is to say. It opens below the clock and leaves that in sight; a tap beside it closes it. */
BackArea {
    id: panel

    property var talk ///< an InGameDialogMessage

    visible: body.opacity > 0
    enabled: talk.open
    onClicked: talk.hide()
    onBack: talk.hide()

    Rectangle { anchors { fill: parent; topMargin: 324 } color: Theme.shade; opacity: 0.6 * body.opacity }
    Plate {
        id: body
        x: 20
        y: 346
        width: parent.width - 40
        height: 900
        ground: Theme.dialog
        opacity: panel.talk.open ? 1 : 0
        scale: 0.8 + 0.2 * opacity
        transformOrigin: Item.TopLeft
        Behavior on opacity { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }

        MouseArea { anchors.fill: parent }
        Tabs {
            id: tabs
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.gap }
            model: panel.talk.tabs.map((key) => ({ text: Texts.of(key) }))
            current: panel.talk.tab
            onChosen: (index) => panel.talk.tab = index
        }
        ScrollGrid {
            id: grid
            anchors { left: parent.left; right: parent.right; top: tabs.bottom; bottom: stickers.top; margins: 12 }
            columns: 2
            cellHeight: 164
            model: panel.talk.messages
            delegate: Item {
                id: cell
                required property int index
                required property string modelData
                width: grid.cellWidth
                height: grid.cellHeight
                GameButton {
                    objectName: "message" + cell.index
                    anchors { fill: parent; margins: 10 }
                    horizontalPadding: 16
                    ground: Theme.paper
                    text: Texts.of(cell.modelData)
                    textSize: Theme.normal
                    onClicked: panel.talk.onClickMessage(cell.index)
                }
            }
        }
        GameButton {
            id: stickers
            objectName: "show stickers"
            anchors { left: parent.left; right: close.left; bottom: close.bottom; leftMargin: Theme.gap; rightMargin: Theme.gap }
            picture: "sticker"
            text: Texts.of("stickers_title")
            onClicked: panel.talk.onClickShowStickers()
        }
        CloseButton {
            id: close
            objectName: "close talk"
            anchors { right: parent.right; bottom: parent.bottom; margins: Theme.gap; bottomMargin: 36 }
            onClicked: panel.talk.hide()
        }
    }
}
