import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The picker: a row of the player's packs and the way to more, and below it one pack's stickers or the catalogue. */
PickerSheet {
    id: view
    objectName: "stickers"

    ListView {
        id: owned
        anchors { left: parent.left; right: more.left; top: parent.top; margins: Theme.gap; topMargin: Theme.gap - 6 }
        height: Theme.touch + 12
        orientation: ListView.Horizontal
        clip: true
        model: view.dialog.ownedPacks
        delegate: Item {
            id: tab
            required property var modelData
            width: 190
            height: owned.height
            GameButton {
                objectName: "owned" + tab.modelData.id
                anchors { fill: parent; margins: 6 }
                ground: tab.modelData.id === view.dialog.shownPack?.id ? Theme.reward : Theme.panel
                onClicked: view.dialog.showPack(tab.modelData.id)
                StickerPicture { x: 27; y: parent.topPadding + 4; source: tab.modelData.header; size: 124 }
            }
        }
    }
    GameText {
        visible: owned.count === 0
        anchors.fill: owned
        text: Texts.of("stickers_title")
        font.pixelSize: Theme.large
    }
    IconButton {
        id: more
        objectName: "catalogue"
        anchors { right: view.closeButton.left; top: view.closeButton.top; rightMargin: Theme.gap }
        picture: "plus"
        ground: !view.dialog.shownPack ? Theme.reward : Theme.neutral
        onClicked: view.dialog.showPack(-1)
    }
    StickerGrid {
        id: grid
        visible: !!view.dialog.shownPack
        anchors { fill: parent; margins: 12; topMargin: 190 }
        pack: view.dialog.shownPack
        onPicked: (index) => view.dialog.onClickSticker(index)
    }
    ScrollList {
        id: catalogue
        visible: !grid.visible
        anchors.fill: grid
        model: view.dialog.packs
        delegate: StickersGroupPanel {
            required property var modelData
            width: catalogue.rowWidth
            pack: modelData
            onMoreClicked: view.dialog.offer(pack.id)
        }
    }
    StickerBuyPanel {
        anchors.fill: parent
        dialog: view.dialog
        offered: view.dialog.offeredPack
        onBuy: view.dialog.onClickBuy()
        onClose: view.dialog.offer(-1)
    }
}
