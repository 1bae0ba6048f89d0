import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

DialogFrame {
    id: view

    property var good: dialog.good

    objectName: "soldOut"
    title: Texts.of("no_stock")
    ground: CoinGrounds.shelf

    ShopItemIcon { good: view.good; locked: true; width: parent.width; height: 340 }
    GameText { width: parent.width; height: 200; text: Texts.of("sold_out_message", Texts.of(view.good.name)) }
    GameButton { width: 420; anchors.horizontalCenter: parent.horizontalCenter; text: Texts.of("ok"); onClicked: view.dialog.dismiss() }
}
