import QtQuick
import Brisundal.Data
import Brisundal.Kit
import Brisundal.Shop

/** The shop: what is free first, then a shelf for each kind of goods, and the gift code. */
Item {
    id: page

    property var counter: ShopMenu
    property var freeGems: ShopFreeItem { }
    property var freeTickets: ShopFreeItem { tickets: true }

    /** Brings the section of a type of item under the awning. A type that has none leaves the page where it is. */
    function goToShopByType(type: string) {
        const section = ({ gem: gems, chest: chests, master_chest: masters, RealtimeTicket: tickets, PrizeRoadTicket: tickets,
            DiceWorldTicket: tickets, Tournament_Ticket: tournament })[type]
        if (!section?.rows.length) return
        glide.section = section
        glide.restart()
    }

    objectName: "shop_page"
    clip: true
    onVisibleChanged: if (!visible) { glide.stop(); view.contentY = 0 }

    Connections {
        target: ShopMenu
        function onSectionWanted(type) { Qt.callLater(page.goToShopByType, type) }
        function onGiftTaken() { code.clear() }
    }
    NumberAnimation {
        id: glide
        property Item section
        target: view
        property: "contentY"
        to: section ? Math.max(0, Math.min(section.y - awning.height, view.contentHeight - view.height)) : 0
        onToChanged: if (running) restart() // a page that has just been made has yet to be laid out
        duration: 600
        easing.type: Easing.InOutCubic
    }

    Flickable {
        id: view
        anchors.fill: parent
        contentHeight: shelves.height
        maximumFlickVelocity: 7000
        flickDeceleration: 3500
        onMovementStarted: glide.stop()

        Column {
            id: shelves
            width: view.width
            topPadding: 150
            bottomPadding: 90
            spacing: Theme.margin

            Slot { place: "Shop/Top"; columns: 1; anchors.horizontalCenter: parent.horizontalCenter }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 28
                FreeItemCard { item: page.freeGems }
                FreeItemCard { item: page.freeTickets }
            }
            Plate {
                visible: page.counter.adShown
                anchors.horizontalCenter: parent.horizontalCenter
                width: 1016
                height: 210
                Picture { id: adGems; name: "gem_shop2"; size: 180; y: 6; anchors { left: parent.left; leftMargin: 20 } }
                GameText { anchors { left: adGems.right; right: watch.left; margins: 20 } height: 198; text: Texts.of("shop_ad_gems") }
                PriceButton {
                    id: watch
                    objectName: "shop_ad"
                    y: 28
                    width: 340
                    anchors { right: parent.right; rightMargin: 28 }
                    currency: "ad"
                    onClicked: ShopMenu.onClickedShowAds()
                }
            }
            Slot { place: "Shop/Rows"; columns: 1; anchors.horizontalCenter: parent.horizontalCenter }

            ShopSection { id: gems; title: "shop_gems"; ground: ShopGrounds.gems; rows: page.counter.rows(["gem"]) }
            ShopSection {
                id: tournament
                title: "shop_tournament_tickets"
                ground: ShopGrounds.tournament
                rows: page.counter.exchangePacks().concat(page.counter.rows(["Tournament_Ticket"]))
            }
            ShopSection { id: chests; title: "shop_chests"; ground: ShopGrounds.chests; rows: page.counter.rows(["chest"]) }
            Column {
                id: masters
                readonly property var rows: page.counter.rows(["master_chest"])
                visible: rows.length > 0
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Theme.margin
                Repeater {
                    model: masters.rows
                    MasterChestCard { required property var modelData; row: modelData }
                }
            }
            ShopSection {
                id: tickets
                title: "shop_tickets"
                ground: ShopGrounds.tickets
                rows: page.counter.rows(["RealtimeTicket", "PrizeRoadTicket", "DiceWorldTicket"])
            }

            Plate {
                visible: page.counter.rows(["gift_grab"]).length > 0
                anchors.horizontalCenter: parent.horizontalCenter
                width: 1016
                height: 360
                Picture { id: gift; name: "gift"; size: 130; y: 18; anchors { left: parent.left; leftMargin: 32 } }
                GameText {
                    anchors { left: gift.right; right: parent.right; margins: Theme.gap }
                    y: 24
                    height: 120
                    horizontalAlignment: Text.AlignLeft
                    text: Texts.of("gift_code_question")
                }
                GameField {
                    id: code
                    objectName: "gift_code"
                    y: 170
                    anchors { left: parent.left; leftMargin: 32; right: send.left; rightMargin: Theme.gap }
                    placeholderText: Texts.of("gift_code")
                    maximumLength: 40
                    inputMethodHints: Qt.ImhNoAutoUppercase | Qt.ImhNoPredictiveText
                    onAccepted: send.clicked()
                }
                GameButton {
                    id: send
                    objectName: "get_gift"
                    y: 170
                    width: 320
                    anchors { right: parent.right; rightMargin: 32 }
                    ground: Theme.go
                    text: Texts.of("gift_code_get")
                    onClicked: {
                        code.focus = false
                        ShopMenu.onClickGetGift(code.text)
                    }
                }
            }
        }
    }
    Awning { id: awning; width: parent.width }
}
