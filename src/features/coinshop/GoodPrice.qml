import QtQuick
import Brisundal.Kit
import Brisundal.Studio

/** The button that buys a good. For one that is sold out it has no price, and still answers. */
PriceButton {
    required property var good
    property int coins: StudioCoins.holder.amount

    objectName: "buy"
    currency: "coin"
    price: good.soldOut ? 0 : good.price
    affordable: coins >= price
    ground: good.soldOut ? Theme.disabled : Theme.special
    text: good.soldOut ? "-" : ""
}
