import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** One thing for sale: its name, its picture in the light, how much of it, and its price. All of it takes the tap. */
Item {
    id: card

    required property var row ///< see ShopMenu::rows
    property Ground ground: Theme.panel
    property bool discountLabel: true ///< a discount is told in words; else by its number alone

    signal clicked

    scale: touch.pressed ? 0.96 : 1
    Behavior on scale { NumberAnimation { duration: Theme.blink } }

    Plate { anchors.fill: parent; ground: card.ground; radius: 40 }
    Rays { size: card.width - 12; opacity: 0.55; turning: false; anchors.centerIn: picture }
    Picture {
        id: picture
        name: card.row.picture
        size: card.row.amount ? 256 : 290
        anchors.horizontalCenter: parent.horizontalCenter
        y: card.row.amount ? 62 : 96
    }
    GameText {
        x: 16
        y: 10
        width: parent.width - 32
        height: 60
        text: Texts.of(card.row.name)
        font.pixelSize: 34
        wrapMode: Text.NoWrap
    }
    GameText {
        visible: card.row.amount > 0
        x: 16
        y: 296
        width: parent.width - 32
        height: 84
        text: Texts.number(card.row.amount)
        font.pixelSize: 62
        wrapMode: Text.NoWrap
        style: Text.Outline
        styleColor: Theme.outline
    }
    Column {
        visible: card.row.oldPrice > card.row.price
        x: 16
        y: 368
        width: parent.width - 32
        spacing: -8
        GameText { width: parent.width; height: 42; text: Texts.of("main_price"); color: Theme.textSoft; font.pixelSize: 28; wrapMode: Text.NoWrap }
        StruckText { width: parent.width; height: 46; text: Texts.money(card.row.oldPrice ?? 0); font.pixelSize: 32 }
    }
    Shine { pause: 5 + card.row.id % 7 }
    Tappable {
        id: touch
        anchors.fill: parent
        onPressed: Sound.play("Click")
        onClicked: card.clicked()
    }
    PriceButton {
        objectName: card.row.name
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 14; bottomMargin: 22 }
        horizontalPadding: 14
        textSize: currency === "money" ? 42 : Theme.large
        currency: card.row.currency
        price: card.row.price
        onClicked: card.clicked()
    }

    component Tag: Plate {
        property alias text: words.text
        width: words.implicitWidth + 32
        height: 62
        radius: 20
        depth: 5
        GameText { id: words; x: 16; height: 58; color: parent.ground.text; font.pixelSize: 32; wrapMode: Text.NoWrap }
    }
    Tag {
        visible: card.row.discount > 0
        anchors { left: parent.left; leftMargin: -12 }
        y: 78
        rotation: -10
        ground: Theme.stop
        text: Texts.of(card.discountLabel ? "shop_item_discount" : "shop_item_discount_without_label", card.row.discount ?? 0)
    }
    Tag {
        visible: card.row.bonus > 0
        anchors { right: parent.right; rightMargin: -10 }
        y: 224
        rotation: 6
        ground: Theme.reward
        text: Texts.gain(card.row.bonus ?? 0)
    }
}
