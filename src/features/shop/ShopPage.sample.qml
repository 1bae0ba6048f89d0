import QtQuick
import Brisundal.Shop

ShopPage {
    id: sample

    readonly property var variants: ["top", "chest", "DiceWorldTicket"]
    property string variant

    function row(type, name, amount, currency, price, more) {
        return Object.assign({ id: amount, type, name, picture: name, amount, currency, price }, more)
    }

    counter: QtObject {
        readonly property bool adShown: true
        readonly property var all: [
            sample.row("gem", "gem_shop1", 80, "money", 19000),
            sample.row("gem", "gem_shop3", 550, "money", 79000, { discount: 20, oldPrice: 98700 }),
            sample.row("gem", "gem_shop6", 70000, "money", 6930000, { discount: 30, oldPrice: 9900000, bonus: 10000 }),
            ...[1, 2, 3].map((size) => sample.row("chest", "chest_shop" + size, 0, "money", size * 23000)),
            sample.row("master_chest", "master_chest1", 0, "token_dice", 30),
            ...[1, 2, 3].map((size) => sample.row("PrizeRoadTicket", "ticket_road_pack" + size, size * 5, "gem", size * 65)),
            ...[1, 2, 3].map((size) => sample.row("DiceWorldTicket", "ticket_world_pack" + size, size * 5, "gem", size * 85)),
            sample.row("gift_grab", "", 0, "money", 0)
        ]
        function rows(types) { return all.filter((row) => types.includes(row.type)) }
        function exchangePacks() {
            return [1, 2, 3].map((size) => sample.row("exchange", "tournament_tickets_" + size, size * 20, "gem", size * 90, { picture: "ticket_pack" + size }))
        }
    }
    freeGems: ({ tickets: false, amount: 10, needsAd: true, available: true, next: new Date(0) })
    freeTickets: ({ tickets: true, amount: 3, needsAd: false, available: true, next: new Date(0) })
    Component.onCompleted: Qt.callLater(goToShopByType, variant)
}
