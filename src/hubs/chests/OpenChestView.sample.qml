import QtQuick
import Brisundal.Chests
import Brisundal.Data

OpenChestView {
    id: sample

    readonly property var variants: ["shut", "silver", "ruby"]
    property string variant

    function card(picture, amount, label = "") { return { picture, amount, layers: [], remoteKind: -1, remoteNumber: -1, label, copies: 1, chest: false } }

    dialog: QtObject {
        readonly property bool rich: sample.variant === "ruby"
        property bool open: true
        property string title: rich ? "chest3" : sample.variant === "shut" ? "chest2" : "chest1"
        property string model: sample.variant === "shut" ? "gold" : sample.variant || "silver"
        property var cards: [sample.card("gem", 25), sample.card("token_dice", 12)].concat(rich ? [sample.card("experience", 1250), sample.card("ticket_golden", 0, Texts.duration(3600))] : [])
        property bool extraTurn: true
        property int phase: sample.variant === "shut" ? DialogOpenChest.Falling : DialogOpenChest.Dealt
        property int dealt: sample.variant === "shut" ? 0 : rich ? 4 : 1
        property bool adOffered: !rich
    }
}
