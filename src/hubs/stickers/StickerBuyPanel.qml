import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** Slides over the catalogue with all stickers of one pack and its price. */
Item {
    id: panel

    property var dialog
    property var offered ///< a pack, or nothing
    property var pack ///< the last one: it is still seen on the way out
    property real shown: offered ? 1 : 0

    signal buy
    signal close

    visible: shown > 0
    transform: Translate { y: panel.height * (1 - panel.shown) }
    onOfferedChanged: if (offered) pack = offered
    Behavior on shown { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }

    BackArea { dialog: panel.dialog; onBack: panel.close() }
    Plate { anchors { fill: parent; bottomMargin: -80 } ground: Theme.dialog; radius: 64 }
    CloseButton {
        objectName: "close pack"
        anchors { right: parent.right; top: parent.top; margins: Theme.gap }
        onClicked: panel.close()
    }
    GameText {
        id: name
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 190; topMargin: Theme.gap }
        height: 100
        text: Texts.of(panel.pack?.name ?? "")
        font.pixelSize: Theme.huge
        wrapMode: Text.NoWrap
    }
    GameText {
        id: count
        anchors { left: name.left; right: name.right; top: name.bottom }
        height: 56
        text: Texts.of("sticker_count", panel.pack?.pictures.length ?? 0)
        color: Theme.textSoft
        font.pixelSize: Theme.small
    }
    StickerGrid {
        anchors { left: parent.left; right: parent.right; top: count.bottom; bottom: priceButton.top; margins: Theme.gap }
        pack: panel.pack
        picks: false
    }
    PriceButton {
        id: priceButton
        objectName: "buy pack"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
        width: 560
        price: panel.pack?.price ?? 0
        onClicked: panel.buy()
    }
}
