import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

/** A good from close by. */
DialogFrame {
    id: view

    property var good: dialog.good

    objectName: "good"
    title: Texts.of(good.name)
    ground: CoinGrounds.shelf
    closeButton: true

    ShopItemIcon { good: view.good; width: parent.width; height: 440 }
    LongText {
        width: parent.width
        mostHeight: 500
        text: Array.from(view.good.description).map((line) => "• " + Texts.of(line)).join("\n")
        font.pixelSize: 40
    }
    GoodPrice { good: view.good; width: parent.width; onClicked: view.dialog.buy() }
}
