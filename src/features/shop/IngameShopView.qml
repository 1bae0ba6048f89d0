import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Shop

/** The small shop: what the player has, and the gem packs; or the tickets that somebody came for. */
DialogFrame {
    id: view

    readonly property bool forTournaments: dialog.section === "Tournament_Ticket"
    readonly property var tickets: forTournaments ? ShopMenu.exchangePacks()
        : dialog.section.endsWith("Ticket") ? ShopMenu.rows([dialog.section]) : []
    readonly property bool sellsTickets: tickets.length > 0
    property var rows: sellsTickets ? tickets : ShopMenu.rows(["gem"])

    objectName: "ingame_shop"
    title: Texts.of(!sellsTickets ? "shop_gems" : forTournaments ? "shop_tournament_tickets" : "shop_tickets")
    closeButton: true
    bodyWidth: 1000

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
            cardWidth: 296
            discountLabel: false
            ground: !view.sellsTickets ? ShopGrounds.gems : view.forTournaments ? ShopGrounds.tournament : ShopGrounds.tickets
        }
    }
}
