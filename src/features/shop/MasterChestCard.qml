import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Shop

/** The master chest, which dice tokens buy, and how many of those the player has. */
Item {
    id: card

    required property var row
    readonly property int tokens: UserResourceManager.diceToken.amount

    width: 1016
    height: 520

    Plate { anchors.fill: parent; ground: ShopGrounds.masters }
    Rays { size: 500; opacity: 0.7; anchors.centerIn: picture }
    Picture { id: picture; name: card.row.picture; size: 390; y: 100; anchors { left: parent.left; leftMargin: 50 } }
    BentText {
        anchors.horizontalCenter: picture.horizontalCenter
        y: 56
        width: 430
        height: 80
        text: Texts.of(card.row.name)
        color: Theme.highlight
        curve: (x) => 4 * x * (1 - x)
        curveScale: 36
    }
    Shine { }
    Tappable { anchors.fill: parent; onPressed: Sound.play("Click"); onClicked: ShopMenu.clicked(card.row) }
    Column {
        anchors { left: picture.right; leftMargin: 60; right: parent.right; rightMargin: 36 }
        y: 30
        spacing: 16
        GameText { width: parent.width; height: 190; text: Texts.of(ShopMenu.hasAllMasters ? "no_master" : "shop_master_chest_info") }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 12
            GameText { height: 70; text: Texts.of("shop_you_have", card.tokens); color: Theme.textSoft; font.pixelSize: Theme.small; wrapMode: Text.NoWrap }
            Picture { name: "token_dice"; size: 64 }
        }
        PriceButton {
            objectName: card.row.name
            width: parent.width
            currency: card.row.currency
            price: card.row.price
            affordable: card.tokens >= price
            onClicked: ShopMenu.clicked(card.row)
        }
    }
}
