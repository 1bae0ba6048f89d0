import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

/** The view of a `VelmoraShopPurchaseDialog`. */
DialogFrame {
    id: view

    property var good: dialog.good
    property var address: dialog.address
    property int delivery: dialog.delivery
    readonly property bool hasAddress: delivery === VelmoraShopPurchaseDialog.Chosen
    readonly property bool unknown: delivery === VelmoraShopPurchaseDialog.Unknown

    objectName: "order"
    title: Texts.of("your_order")
    ground: CoinGrounds.shelf
    closeButton: true

    Row {
        width: parent.width
        spacing: Theme.gap
        ShopItemIcon { id: icon; good: view.good; width: 300; height: 260 }
        Column {
            width: parent.width - icon.width - parent.spacing
            GameText { width: parent.width; height: 150; text: Texts.of(view.good.name); font.pixelSize: Theme.large; elide: Text.ElideRight }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 12
                Picture { name: "coin"; size: 90 }
                GameText { height: 90; text: Texts.number(view.good.price); color: Theme.highlight; font.pixelSize: Theme.large; fontSizeMode: Text.FixedSize }
            }
        }
    }
    Column {
        width: parent.width
        spacing: Theme.gap
        VelmoraAddressPanel { id: label; visible: view.hasAddress; address: view.address; width: parent.width }
        Plate {
            visible: !view.hasAddress
            width: parent.width
            height: label.height
            ground: Theme.bar
            depth: 0
            GameText {
                visible: !waiting.visible
                anchors { fill: parent; margins: Theme.margin }
                text: Texts.of(view.unknown ? "addresses_unknown" : "no_address")
                color: Theme.textSoft
            }
            WaitingIndicator { id: waiting; visible: view.delivery === VelmoraShopPurchaseDialog.Asking }
        }
        GameButton {
            objectName: "chooseAddress"
            width: parent.width
            enabled: view.delivery !== VelmoraShopPurchaseDialog.Asking
            text: Texts.of(view.unknown ? "retry" : view.hasAddress ? "change_address" : "add_address")
            textSize: Theme.normal
            onClicked: view.dialog.chooseAddress()
        }
    }
    GameButton {
        width: parent.width
        text: Texts.of("place_order")
        picture: "parcel"
        ground: view.hasAddress ? Theme.go : Theme.disabled
        onClicked: view.dialog.purchase()
    }
}
