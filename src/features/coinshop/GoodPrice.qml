import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** The button that buys a good. For one that is sold out it has no price, and still answers. */
GameButton {
    required property var good

    objectName: "buy"
    ground: good.soldOut ? Theme.disabled : Theme.special
    picture: good.soldOut ? "" : "coin"
    text: good.soldOut ? "-" : Texts.number(good.price)
}
