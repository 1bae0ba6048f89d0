import QtQuick
import Brisundal.Data
import Brisundal.Offers

/** All faces of an offer. */
Item {
    id: sample

    readonly property var variants: ["cards", "popup"]
    property string variant

    function card(picture, amount, label = "") { return { picture, amount, label, layers: [], remoteKind: -1, remoteNumber: -1, copies: 1, chest: label !== "" } }
    function offer(name, colors, price, discount, rewards) {
        return { id: 1, title: Texts.of(name + "_title"), description: Texts.of(name + "_description"), picture: `qrc:/assets/pictures/${name}.svg`, rewards,
            price, discount, oldPrice: price * 100 / (100 - discount), endTime: new Date(Date.now() + 5.5e6), popup: colors, shop: colors, banner: colors, tray: colors }
    }
    readonly property var starter: offer("offer_starter", { high: "#1687d8", low: "#1252b0", rim: "#9fe4ff", edge: "#0a2f73" }, 29000, 75,
        [card("gem", 300), card("ticket", 10), card("chest_gold", 0, Texts.of("chest2"))])
    readonly property var timed: offer("offer_timed", undefined, 1490000, 50,
        [card("gem", 12000), card("ticket", 100), card("token_dice", 50), card("chest_ruby", 0, Texts.of("chest3")), card("experience", 500)])

    Column {
        visible: sample.variant === "cards"
        anchors.centerIn: parent
        OfferCard { width: 1024; offer: sample.starter }
        OfferCard { width: 1024; offer: sample.timed }
        Row {
            spacing: 60
            OfferBanner { offer: sample.timed }
            OfferIcon { offer: sample.starter }
        }
    }
    OfferPopup {
        visible: sample.variant === "popup"
        dialog: OfferDialog { offer: sample.starter; open: true }
    }
}
