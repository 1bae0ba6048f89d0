import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Shop

/** The small shop: what the player has, and the gem packs; or the tickets, for whoever came for those. */
DialogFrame {
    id: view

    property var rows: dialog.ticketsFirst ? ShopMenu.exchangePacks() : ShopMenu.rows(["gem"])

    objectName: "ingame_shop"
    title: Texts.of(dialog.ticketsFirst ? "shop_tournament_tickets" : "shop_gems")
    closeButton: true
    bodyWidth: 1030

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 12
        GameText { height: 64; text: Texts.of("shop_you_have", UserResourceManager.gem.amount); wrapMode: Text.NoWrap }
        Picture { name: "gem"; size: 64 }
    }
    Flickable {
        x: -Theme.margin
        width: view.bodyWidth
        height: Math.min(contentHeight, view.height - 600)
        contentHeight: goods.height + 16
        interactive: contentHeight > height
        clip: true
        ShopSection {
            id: goods
            y: 8
            rows: view.rows
            cardWidth: 304
            discountLabel: false
            ground: view.dialog.ticketsFirst ? ShopGrounds.tournament : ShopGrounds.gems
        }
    }
}
