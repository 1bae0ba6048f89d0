import QtQuick
import Brisundal.Coinshop
import Brisundal.Data
import Brisundal.Kit

/** A good on the shelf. A tap on it tells more; a mark shows that the player has the coins for it. */
Tappable {
    id: card

    required property var good
    property int coins

    signal bought

    objectName: good.name
    onPressed: Sound.play("Click")

    background: Plate {
        ground: card.good.soldOut ? Theme.bar : CoinGrounds.shelf

        ShopItemIcon { good: card.good; locked: good.soldOut; x: 20; y: 20; width: parent.width - 40; height: 280 }
        Picture { name: "info"; size: 56; anchors { left: parent.left; top: parent.top; margins: 32 } }
        Picture {
            visible: !card.good.soldOut && card.coins >= card.good.price
            name: "check"
            size: 84
            anchors { right: parent.right; top: parent.top; margins: 26 }
        }
        GameText { x: 20; y: 308; width: parent.width - 40; height: 64; text: Texts.of(card.good.name); wrapMode: Text.NoWrap; elide: Text.ElideRight }
        GameText {
            x: 20
            y: 368
            width: parent.width - 40
            height: 48
            text: card.good.soldOut ? Texts.of("no_stock") : Texts.of("shop_stock") + ": " + Texts.number(card.good.stock)
            color: card.good.stock <= 5 ? Theme.highlight : Theme.textSoft
            font.pixelSize: Theme.tiny
        }
    }
    GoodPrice { good: card.good; coins: card.coins; x: 24; y: 428; width: card.width - 48; onClicked: card.bought() }
}
