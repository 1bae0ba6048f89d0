import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A pack in the catalogue: its name, a few of its stickers, and the way to buy it. */
Plate {
    id: panel

    property var pack ///< id, price, owned; and once it has arrived the key of its name, its header and its pictures
    readonly property bool loaded: pack.pictures.length > 0

    signal moreClicked

    height: 370

    GameText {
        id: name
        anchors { left: parent.left; right: buy.left; top: parent.top; margins: Theme.gap; leftMargin: 36 }
        height: 80
        text: panel.loaded ? Texts.of(panel.pack.name) : "-"
        horizontalAlignment: Text.AlignLeft
        font.pixelSize: Theme.large
        wrapMode: Text.NoWrap
    }
    GameText {
        anchors { left: name.left; right: name.right; top: name.bottom }
        height: 56
        text: panel.loaded ? Texts.of("sticker_count", panel.pack.pictures.length) : "-"
        color: Theme.textSoft
        horizontalAlignment: Text.AlignLeft
        font.pixelSize: Theme.small
    }
    PriceButton {
        id: buy
        objectName: "pack" + panel.pack.id
        visible: !panel.pack.owned
        enabled: panel.loaded
        anchors { right: parent.right; top: parent.top; margins: Theme.gap }
        price: panel.pack.price
        onClicked: panel.moreClicked()
    }
    Row {
        visible: panel.pack.owned
        anchors.centerIn: buy
        spacing: 12
        Picture { name: "check"; size: 64 }
        GameText { height: 64; text: Texts.of("sticker_bought"); color: Theme.good; wrapMode: Text.NoWrap }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
        spacing: 12
        Repeater {
            model: panel.loaded ? panel.pack.pictures.slice(0, 5) : ["", "", "", "", ""]
            StickerPicture { required property var modelData; source: modelData; size: 176 }
        }
    }
}
