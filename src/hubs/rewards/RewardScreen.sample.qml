import QtQuick
import Brisundal.Content
import Brisundal.Data
import Brisundal.Rewards

RewardScreen {
    id: sample

    readonly property var variants: ["gems", "extreme", "chest", "ticket", "cover"]
    property string variant

    function card(more) {
        return Object.assign({ picture: "", layers: [], remoteKind: -1, remoteNumber: -1, amount: 0, label: "", copies: 1, chest: false }, more)
    }
    readonly property var cards: ({
        gems: card({ picture: "gem", amount: 50 }),
        extreme: card({ picture: "token_dice", amount: 1234567890 }),
        chest: card({ picture: "chest_gold", label: "Gold chest", copies: 12, chest: true }),
        ticket: card({ picture: "ticket_golden", label: Texts.amount(120, "minutes") }),
        cover: card({ remoteKind: AssetLoader.CoverIcon, remoteNumber: 0, label: "Classic dice" })
    })

    dialog: QtObject {
        property bool open: true
        property var card: sample.cards[sample.variant]
        property int index: sample.variant === "extreme" ? 11 : 0
        property int count: sample.variant === "gems" ? 1 : sample.variant === "extreme" ? 28 : 3
        property bool ready: true
        property bool seen: sample.variant === "chest"
        property string reason: sample.variant === "gems" ? "win_track_reward" : ""
        property string button: seen ? "" : count === 1 ? "ok" : "next"
        property var masterPage: null
        function onClicked() { }
    }
}
