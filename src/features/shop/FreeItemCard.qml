import QtQuick
import Brisundal.Data
import Brisundal.Kit

/** A free handful: bright with a button while it waits for the player, dim with a clock while the player waits for it. */
Item {
    id: card

    required property var item ///< a ShopFreeItem

    visible: item.amount > 0
    width: 494
    height: 420

    Plate { anchors.fill: parent; radius: 40; ground: card.item.available ? Theme.dialog : Theme.panel }
    Rays { visible: card.item.available; size: 300; anchors.centerIn: picture }
    Picture {
        id: picture
        name: card.item.tickets ? "ticket_pack1" : "gem_shop1"
        size: 220
        anchors { left: parent.left; leftMargin: 20 }
        y: 14
        opacity: card.item.available ? 1 : 0.55
        transformOrigin: Item.Bottom
    }
    Column {
        anchors { left: picture.right; right: parent.right; rightMargin: 20 }
        y: 26
        GameText { width: parent.width; height: 110; text: Texts.of(card.item.tickets ? "shop_free_tickets" : "shop_free_gems"); font.pixelSize: Theme.small }
        GameText { width: parent.width; height: 96; text: Texts.number(card.item.amount); color: Theme.highlight; font.pixelSize: Theme.huge }
    }
    GameButton {
        objectName: (card.item.tickets ? "free_tickets" : "free_gems") + (card.item.available ? "" : "_waiting")
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20; bottomMargin: 28 }
        ground: card.item.available ? Theme.go : Theme.disabled
        picture: !card.item.available ? "clock" : card.item.needsAd ? "video" : ""
        textSize: card.item.available ? Theme.large : Theme.normal
        text: card.item.available ? Texts.of("free") : countDown.text
        onClicked: card.item.itemClicked()
        Shine { visible: card.item.available; pause: 3; onPlayed: hop.restart() }
    }
    TimeCountDown { id: countDown; targetTime: card.item.next }
    NumberAnimation { id: hop; target: picture; property: "rotation"; from: 8; to: 0; duration: 800; easing.type: Easing.OutElastic }
}
